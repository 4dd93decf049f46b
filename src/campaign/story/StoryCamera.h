#pragma once

#include <glm/vec3.hpp>

#include "engine/core/Component.h"

// Moves the camera that it sits on from one place to another, evenly. Wait for the moves.
class StoryCamera : public Component {
public:
    Steps MoveTo(glm::vec3 newPosition, float duration);
    Steps MoveToX(float x, float duration);
    Steps MoveToY(float y, float duration);
    Steps MoveToZ(float z, float duration);
};
