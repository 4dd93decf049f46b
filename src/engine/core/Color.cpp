/*
 * Turns hexadecimal text into colours and colours into packed premultiplied pixels.
 */
#include "engine/core/Color.h"

#include <algorithm>
#include <charconv>

std::optional<Color> Color::FromHex(std::string_view hex) {
    if (hex.starts_with('#')) hex.remove_prefix(1);
    if (hex.size() != 6 && hex.size() != 8) return {};
    std::uint32_t value = 0;
    const auto [end, error] = std::from_chars(hex.data(), hex.data() + hex.size(), value, 16);
    // from_chars stops at the first character that is no digit, so without the check of end
    // "12345G" would pass.
    if (error != std::errc() || end != hex.data() + hex.size()) return {};
    if (hex.size() == 6) value = value << 8 | 0xFF;
    const auto channel = [value](int shift) { return float(value >> shift & 0xFF) / 255; };
    return Color{channel(24), channel(16), channel(8), channel(0)};
}

std::uint32_t Color::Packed() const {
    // Clamped before it multiplies the channels: red 1 at alpha 0.5 packs as 128 for both.
    const float alpha = std::clamp(a, 0.0f, 1.0f);
    const auto byte = [](float value) { return std::uint32_t(std::clamp(value, 0.0f, 1.0f) * 255 + 0.5f); };
    return byte(r * alpha) | byte(g * alpha) << 8 | byte(b * alpha) << 16 | byte(alpha) << 24;
}
