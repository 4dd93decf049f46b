#pragma once

#include "engine/core/Component.h"

// One thing in a row of which the middle one has the player's attention. Positions along the row are parts of the way
// from the first to the last.
class ScrollFocusElement : public Component {
public:
    // How near the view must be for the element to take the focus.
    void SetUp(float normalizedFocusElementDistance) {
        _normalizedFocusElementDistance = normalizedFocusElementDistance;
    }
    float normalizedFocusElementDistance() const { return _normalizedFocusElementDistance; }

    // The row has moved.
    virtual void UpdateNormalizedDistanceFromCenter(float distance) {}
    // The index is that of the element that has the focus from now on, -1 for none. `isAnimating`: by itself, not by
    // the player's finger.
    virtual void FocusGained(int index, bool isAnimating) {}
    virtual void FocusLost(int index, bool isAnimating) {}

private:
    float _normalizedFocusElementDistance = 0;
};
