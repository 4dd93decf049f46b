#pragma once

#include "engine/core/Component.h"
#include "engine/core/Event.h"

class ComponentType;

// Notices a finger that rests on its widget, such as a list, whatever else is pressed there, or Space held on one of its
// rows. Scrolling doesn't count.
class HoldTouchHandler : public Component {
public:
    static void Describe(ComponentType& type);

    Event<> TouchHeldCallback;  // once for each press

    void OnUpdate() override;

private:
    bool HasHoldBegun() const;
    bool IsHoldOver() const;

    float _holdTimeSeconds = 2;
    float _distanceScrolledUntilHoldInvalid = 60;  // pixels up or down
    float _timer = 0;
    bool _isHeld = false;
};
