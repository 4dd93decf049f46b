#pragma once

#include <glm/vec3.hpp>

// The four ways of the grid. RIGHT is +x, UP is +z.
enum class eDirection { NONE = 0, RIGHT = 1, LEFT = 2, UP = 3, DOWN = 4 };
inline constexpr eDirection kDirections[] = {eDirection::UP, eDirection::DOWN, eDirection::RIGHT, eDirection::LEFT};

// Directions as vectors and as angles: 0 degrees points RIGHT, and angles grow clockwise as seen from above.
namespace HelperMethods {
glm::vec3 GetVector3FromDirection(eDirection direction);
float GetAngleFromDirection(eDirection direction);
eDirection GetDirectionFromAngle(float angle);
eDirection GetOppositeDirection(eDirection direction);
// The next direction of a quarter turn.
eDirection GetNextDirection(eDirection direction, bool clockwise);
eDirection GetRandomDirection(eDirection excluding);
}  // namespace HelperMethods
