#pragma once

#include <memory>

#include "engine/core/Component.h"
#include "engine/core/Event.h"

class ComponentType;
class Sprite;
struct GachaPromotionData;

// The banner above the capsule machines: what is featured right now, how likely it is and for how long. Children:
// "Loading", "Default" for when there is no promotion, and "Loaded" with its parts.
class GachaHeroBar : public Component {
public:
    static void Describe(ComponentType& type);

    Event<> MoreInfoPressedEvent;
    Event<> CountdownExpiredEvent;  // once, when the promotion is over

    void SetLoadingState() { ShowOnly("Loading"); }
    void SetDefaultState() { ShowOnly("Default"); }
    // Without a picture of its own the promotion has that of the game.
    void SetLoadedState(const GachaPromotionData& promotion, std::shared_ptr<const Sprite> picture);

    void OnUpdate() override;

private:
    void ShowOnly(const char* state);
    void MoreInfoButtonPressed() { MoreInfoPressedEvent(); }

    bool _countToEndTime = false;
    double _endDate = 0;
};
