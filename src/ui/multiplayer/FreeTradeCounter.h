#pragma once

#include "engine/core/Color.h"
#include "engine/core/Component.h"

class ComponentType;
class Sprite;

// Whether the player's free trade is there, "1/1", or still rests, "0/1" with a clock.
class FreeTradeCounter : public Component {
public:
    static void Describe(ComponentType& type);

    // Seconds until the next free trade; not above 0: there is one.
    static double CooldownLeft();

    void OnEnable() override { OnUpdate(); }
    void OnUpdate() override;

    static constexpr Color kCoolingDownTint{.75f, .75f, .75f, 1};

private:
    std::shared_ptr<const Sprite> timerIcon, swapIcon;
};
