/*
 * Edges are worked out from corner and size on each call, and Contains leaves out the right and
 * top edges, so neighbours that touch share no point.
 */
#pragma once

#include <glm/vec2.hpp>

// An upright rectangle; (x, y) is its lower left corner, y goes up.
struct Rect {
    float x = 0, y = 0, width = 0, height = 0;

    // Corners aren't sorted: x from 4 to 1 gives width -3, which empty() reports as empty.
    static Rect FromCorners(glm::vec2 min, glm::vec2 max) { return {min.x, min.y, max.x - min.x, max.y - min.y}; }

    constexpr glm::vec2 min() const { return {x, y}; }
    constexpr glm::vec2 max() const { return {x + width, y + height}; }
    constexpr glm::vec2 size() const { return {width, height}; }
    constexpr glm::vec2 center() const { return {x + width / 2, y + height / 2}; }
    constexpr bool empty() const { return width <= 0 || height <= 0; }
    constexpr bool Contains(glm::vec2 p) const { return p.x >= x && p.y >= y && p.x < x + width && p.y < y + height; }
    constexpr bool operator==(const Rect&) const = default;
};
