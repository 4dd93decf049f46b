/*
 * Turns grid directions into unit vectors and angles, finds neighbouring and opposite ones, and
 * picks one at random. NONE gives the zero vector and stays NONE when turned, but its angle is 0
 * like that of RIGHT.
 */
#include "content/Direction.h"

#include <cmath>

#include "engine/core/Choice.h"

namespace HelperMethods {

glm::vec3 GetVector3FromDirection(eDirection direction) {
    switch (direction) {
        case eDirection::RIGHT: return {1, 0, 0};
        case eDirection::LEFT: return {-1, 0, 0};
        case eDirection::UP: return {0, 0, 1};
        case eDirection::DOWN: return {0, 0, -1};
        default: return {0, 0, 0};
    }
}

float GetAngleFromDirection(eDirection direction) {
    switch (direction) {
        case eDirection::DOWN: return 90;
        case eDirection::LEFT: return 180;
        case eDirection::UP: return 270;
        default: return 0;
    }
}

eDirection GetDirectionFromAngle(float angle) {
    // Shifted by 45 so that each direction's quarter is centred on its angle: 80 becomes 125,
    // which lies in quarter 1, DOWN.
    float turned = angle + 45;
    if (turned != 360) turned = std::fmod(turned, 360.0f);
    // fmod keeps the sign: -90 becomes -45, then 315, which is quarter 3, UP.
    if (turned < 0) turned += 360;
    const float quarter = std::floor(turned / 90);
    if (quarter == 0) return eDirection::RIGHT;
    if (quarter == 1) return eDirection::DOWN;
    if (quarter == 2) return eDirection::LEFT;
    if (quarter == 3) return eDirection::UP;
    // An angle of 315 ends here, since its sum of 360 is not reduced and makes quarter 4.
    return eDirection::NONE;
}

eDirection GetOppositeDirection(eDirection direction) {
    // Two quarter turns, as from UP over RIGHT to DOWN.
    return GetNextDirection(GetNextDirection(direction, true), true);
}

eDirection GetNextDirection(eDirection direction, bool clockwise) {
    switch (direction) {
        case eDirection::UP: return clockwise ? eDirection::RIGHT : eDirection::LEFT;
        case eDirection::RIGHT: return clockwise ? eDirection::DOWN : eDirection::UP;
        case eDirection::DOWN: return clockwise ? eDirection::LEFT : eDirection::RIGHT;
        case eDirection::LEFT: return clockwise ? eDirection::UP : eDirection::DOWN;
        default: return eDirection::NONE;
    }
}

eDirection GetRandomDirection(eDirection excluding) {
    // NONE isn't in kDirections, so it is not among the choices.
    return PickRandom(std::vector(std::begin(kDirections), std::end(kDirections)), excluding);
}

}  // namespace HelperMethods
