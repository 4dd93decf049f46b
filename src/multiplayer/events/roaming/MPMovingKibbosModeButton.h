#pragma once

#include "content/RewardData.h"
#include "engine/core/SceneObject.h"

class ComponentType;
struct MPMovingKibbosModeData;

// One of the two passes: what it costs, and whom it lets the player chase.
class MPMovingKibbosModeButton : public Component {
public:
    static void Describe(ComponentType& type);

    Event<> OnClick;

    void SetUp(const std::optional<std::string>& modeName, const std::string& rewardKibbo,
               const MPMovingKibbosModeData& modeData);
    void SetInteractable(bool isInteractable);

private:
    void ClickHandler();
};
