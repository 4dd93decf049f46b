/*
 * Converts between cells, positions in the world and directions, and tests cells for a shared
 * side.
 */
#include "content/Coord.h"

#include <cmath>

std::string Coord::ToString() const {
    return "Coord (x: " + std::to_string(x) + ", z: " + std::to_string(z) + ")";
}

bool Coord::IsEdgeAdjacent(Coord other) const {
    const Coord offset = *this - other;
    return (offset.x == 0 && (offset.z == 1 || offset.z == -1)) || (offset.z == 0 && (offset.x == 1 || offset.x == -1));
}

glm::vec3 Coord::GetPositionFromCoord(Coord coord) {
    return {static_cast<float>(coord.x) + 0.5f, 0, static_cast<float>(coord.z) + 0.5f};
}

Coord Coord::GetCoordFromPosition(glm::vec3 position) {
    // Floor and not a plain cast, which would round towards zero: -0.5 lies in cell -1, not 0.
    return {static_cast<std::int32_t>(std::floor(position.x)), static_cast<std::int32_t>(std::floor(position.z))};
}

Coord Coord::GetCoordFromDirection(eDirection direction) {
    const glm::vec3 step = HelperMethods::GetVector3FromDirection(direction);
    return {static_cast<std::int32_t>(step.x), static_cast<std::int32_t>(step.z)};
}

eDirection Coord::GetDirectionFromCoord(Coord offset) {
    // The size as an unsigned number, because the lowest int32 has no positive counterpart.
    const auto size = [](std::int32_t value) { return value < 0 ? 0u - Bits(value) : Bits(value); };
    // An offset of (0, 0) is a tie too and gives DOWN.
    if (size(offset.x) <= size(offset.z)) return offset.z >= 1 ? eDirection::UP : eDirection::DOWN;
    return offset.x > 0 ? eDirection::RIGHT : eDirection::LEFT;
}
