#pragma once

#include <cstdint>
#include <functional>
#include <glm/vec3.hpp>
#include <string>

#include "content/Direction.h"

// A square cell of a world's ground. Cell (x, z) covers the positions from (x, z) up to (x + 1, z + 1).
struct Coord {
    std::int32_t x = 0;
    std::int32_t z = 0;

    constexpr Coord() = default;
    constexpr Coord(std::int32_t x, std::int32_t z) : x(x), z(z) {}
    constexpr explicit Coord(std::int32_t xz) : x(xz), z(xz) {}
    static const Coord zero;

    constexpr bool operator==(const Coord&) const = default;
    // Sum and difference wrap around at the ends of the number range.
    Coord operator+(Coord other) const { return Wrapped(Bits(x) + Bits(other.x), Bits(z) + Bits(other.z)); }
    Coord operator-(Coord other) const { return Wrapped(Bits(x) - Bits(other.x), Bits(z) - Bits(other.z)); }

    std::string ToString() const;
    // Whether the other cell shares a side with this one.
    bool IsEdgeAdjacent(Coord other) const;

    // The centre of a cell.
    static glm::vec3 GetPositionFromCoord(Coord coord);
    static Coord GetCoordFromPosition(glm::vec3 position);
    static Coord GetCoordFromDirection(eDirection direction);
    // The direction along the longer side of an offset; ties are vertical.
    static eDirection GetDirectionFromCoord(Coord offset);

private:
    static constexpr std::uint32_t Bits(std::int32_t value) { return static_cast<std::uint32_t>(value); }
    static Coord Wrapped(std::uint32_t x, std::uint32_t z) {
        return {static_cast<std::int32_t>(x), static_cast<std::int32_t>(z)};
    }
};

inline constexpr Coord Coord::zero{};

template <>
struct std::hash<Coord> {
    std::size_t operator()(Coord coord) const { return static_cast<std::uint32_t>(coord.x ^ coord.z); }
};
