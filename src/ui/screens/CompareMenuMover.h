#pragma once

#include <glm/vec2.hpp>

#include "engine/core/Component.h"

class ComponentType;

// Slides a panel that is wider than the screen, so that now its left and now its right half shows.
class CompareMenuMover : public Component {
public:
    static void Describe(ComponentType& type);

    // Whether the screen is too narrow for the whole panel.
    bool IsNeeded() const { return _XMinMax.x != _XMinMax.y; }
    void SwapToOtherKibbo();

private:
    glm::vec2 _XMinMax{0};  // where the panel stands for the left and for the right half
    float _transitionTimeSeconds = .5f;
    bool isSetToRight = false;
};
