#pragma once

#include <cstdint>
#include <glm/vec4.hpp>
#include <optional>
#include <string_view>

// A colour with straight (not premultiplied) alpha, channels from 0 to 1.
struct Color {
    float r = 1, g = 1, b = 1, a = 1;

    static const Color White;
    static const Color Black;
    static const Color Clear;

    // Reads "#RRGGBB" or "#RRGGBBAA"; the # may be missing.
    static std::optional<Color> FromHex(std::string_view hex);

    constexpr Color WithAlpha(float alpha) const { return {r, g, b, alpha}; }
    constexpr Color operator+(const Color& o) const { return {r + o.r, g + o.g, b + o.b, a + o.a}; }
    constexpr Color operator-(const Color& o) const { return {r - o.r, g - o.g, b - o.b, a - o.a}; }
    constexpr Color operator*(const Color& o) const { return {r * o.r, g * o.g, b * o.b, a * o.a}; }
    constexpr Color operator*(float f) const { return {r * f, g * f, b * f, a * f}; }
    constexpr bool operator==(const Color&) const = default;

    // Premultiplied bytes in the memory order R, G, B, A.
    std::uint32_t Packed() const;
};

inline constexpr Color Color::White{1, 1, 1, 1};
inline constexpr Color Color::Black{0, 0, 0, 1};
inline constexpr Color Color::Clear{0, 0, 0, 0};
