/*
 * Builds a mono 16-bit WAV in memory: the header first, then a sine wave, sample by sample.
 */
#pragma once

#include <cmath>
#include <cstring>
#include <numbers>

#include "engine/audio/AudioClip.h"

// A WAV file with a steady tone.
inline std::vector<std::byte> ToneFile(float seconds, float pitch = 440, int rate = 44100) {
    const auto count = static_cast<std::uint32_t>(std::lround(seconds * static_cast<float>(rate)));
    std::vector<std::byte> file;
    const auto text = [&](const char* tag) {
        for (; *tag; ++tag) file.push_back(static_cast<std::byte>(*tag));
    };
    // Lowest byte first, as WAV wants: 44100 in four bytes becomes 44 AC 00 00.
    const auto number = [&](std::uint32_t value, int bytes) {
        for (int i = 0; i < bytes; ++i) file.push_back(static_cast<std::byte>(value >> (8 * i)));
    };
    const auto speed = static_cast<std::uint32_t>(rate);
    // The RIFF size leaves out its own first 8 of 44 header bytes, hence 36.
    text("RIFF"), number(36 + count * 2, 4), text("WAVEfmt "), number(16, 4), number(1, 2), number(1, 2);
    number(speed, 4), number(speed * 2, 4), number(2, 2), number(16, 2), text("data"), number(count * 2, 4);
    for (std::uint32_t i = 0; i < count; ++i) {
        const double wave = std::sin(2 * std::numbers::pi * pitch * i / rate);
        // Going through int16_t keeps the bits of negative samples.
        number(static_cast<std::uint16_t>(static_cast<std::int16_t>(16000 * wave)), 2);
    }
    return file;
}
