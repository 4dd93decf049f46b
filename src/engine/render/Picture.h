#pragma once

#include <cstddef>
#include <cstdint>
#include <filesystem>
#include <functional>
#include <glm/vec2.hpp>
#include <optional>
#include <span>
#include <vector>

// Pixels in memory: RGBA bytes, straight alpha, top row first.
struct Picture {
    glm::ivec2 size{0, 0};
    std::vector<std::uint8_t> pixels;

    static Picture Filled(glm::ivec2 size, std::uint8_t r, std::uint8_t g, std::uint8_t b, std::uint8_t a = 255);

    // More than this is no picture for a screen, and would only cost memory.
    static constexpr int kMostPixels = 4096 * 2048;
    // What a PNG or JPEG says of its size, before anything is decoded; none for all else, and for absurd ones.
    static std::optional<glm::ivec2> SizeOf(std::span<const std::byte> data);
    // Decodes a PNG, JPEG or WebP; none when the data is neither or broken. Safe on any thread.
    static std::optional<Picture> Decode(std::span<const std::byte> data);

    // Returns false when the file can't be written.
    bool SavePng(const std::filesystem::path& file) const;

    // Puts a smaller picture in the place of what is there. `corner` is its upper left one.
    void Replace(const Picture& part, glm::ivec2 corner);

    // The four bytes of a pixel; (0, 0) is the upper left one.
    const std::uint8_t* At(int x, int y) const { return &pixels[(std::size_t(y) * size.x + x) * 4]; }
    std::uint8_t* At(int x, int y) { return &pixels[(std::size_t(y) * size.x + x) * 4]; }
};

// Reads and decodes a picture; called on any thread.
using PictureSource = std::function<std::optional<Picture>()>;
