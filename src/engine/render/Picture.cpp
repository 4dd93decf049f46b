/*
 * Reads, writes and combines pictures in memory through SDL. SizeOf() looks only at the header
 * bytes of a PNG or JPEG, so that a caller can turn a picture down before paying for Decode().
 * Decode() brings what SDL_image loads into tightly packed RGBA rows, the layout that At(),
 * Replace() and SavePng() count on.
 */
#include "engine/render/Picture.h"

#include <SDL.h>
#include <SDL_image.h>
#include <climits>
#include <cstring>
#include <glm/common.hpp>
#include <glm/vector_relational.hpp>
#include <string_view>

// The surface borrows the picture's pixels without a copy, so the picture must outlive it; freeing
// the surface leaves them alone.
static SDL_Surface* SurfaceOf(const Picture& picture) {
    return SDL_CreateRGBSurfaceWithFormatFrom(const_cast<std::uint8_t*>(picture.pixels.data()), picture.size.x,
                                              picture.size.y, 32, picture.size.x * 4, SDL_PIXELFORMAT_RGBA32);
}

Picture Picture::Filled(glm::ivec2 size, std::uint8_t r, std::uint8_t g, std::uint8_t b, std::uint8_t a) {
    Picture picture{size, std::vector<std::uint8_t>(std::size_t(size.x) * size.y * 4)};
    for (std::size_t i = 0; i < picture.pixels.size(); i += 4) {
        const std::uint8_t pixel[] = {r, g, b, a};
        std::memcpy(&picture.pixels[i], pixel, 4);
    }
    return picture;
}

// Width and height stand in the first chunk.
static std::optional<glm::ivec2> PngSize(std::string_view data) {
    // The signature takes 8 bytes, the chunk's length 4 and its name 4, so the width starts at 16
    // and the height at 20, both with the high byte first.
    if (!data.starts_with("\x89PNG\r\n\x1a\n") || data.size() < 24 || data.substr(12, 4) != "IHDR") return {};
    const auto number = [&data](std::size_t at) {
        std::uint32_t value = 0;
        for (const char byte : data.substr(at, 4)) value = value << 8 | std::uint8_t(byte);
        return value;
    };
    if (number(16) > INT_MAX || number(20) > INT_MAX) return {};
    return glm::ivec2(number(16), number(20));
}

// Height and width stand in the first segment that starts a frame.
static std::optional<glm::ivec2> JpegSize(std::string_view data) {
    constexpr int kMostScans = 100;  // each goes over the whole picture once more
    const auto number = [&data](std::size_t at) { return std::uint8_t(data[at]) << 8 | std::uint8_t(data[at + 1]); };
    if (!data.starts_with("\xff\xd8")) return {};
    int scans = 0;
    // Counts the start-of-scan markers in the whole data before the size is looked for.
    for (auto at = data.find("\xff\xda"); at != data.npos; at = data.find("\xff\xda", at + 2)) ++scans;
    if (scans > kMostScans) return {};
    // Steps from segment to segment: 2 bytes of marker plus the length, which counts its own two
    // bytes. With a length of 16 the next marker is 18 bytes on. The bound of 9 covers the last
    // byte read, at + 8.
    for (std::size_t at = 2; at + 9 <= data.size() && data[at] == '\xff'; at += 2 + std::size_t(number(at + 2))) {
        const int kind = std::uint8_t(data[at + 1]);
        // C4, C8 and CC lie in the range of the frame markers but start no frame.
        const bool isFrame = kind >= 0xc0 && kind <= 0xcf && kind != 0xc4 && kind != 0xc8 && kind != 0xcc;
        if (isFrame) return glm::ivec2(number(at + 7), number(at + 5));
    }
    return {};
}

std::optional<glm::ivec2> Picture::SizeOf(std::span<const std::byte> bytes) {
    const std::string_view data(reinterpret_cast<const char*>(bytes.data()), bytes.size());
    auto size = PngSize(data);
    if (!size) size = JpegSize(data);
    // Multiplied in 64 bits, since two large sides would overflow an int.
    if (!size || size->x <= 0 || size->y <= 0 || std::int64_t(size->x) * size->y > kMostPixels) return {};
    return size;
}

std::optional<Picture> Picture::Decode(std::span<const std::byte> data) {
    // The final 1 makes SDL_image close the stream, also when loading fails.
    SDL_Surface* loaded = IMG_Load_RW(SDL_RWFromConstMem(data.data(), int(data.size())), 1);
    if (!loaded) return {};
    SDL_Surface* surface = SDL_ConvertSurfaceFormat(loaded, SDL_PIXELFORMAT_RGBA32, 0);
    SDL_FreeSurface(loaded);
    if (!surface) return {};
    Picture picture{{surface->w, surface->h}, std::vector<std::uint8_t>(std::size_t(surface->w) * surface->h * 4)};
    // Copied row by row, because a surface's pitch may be wider than its pixels.
    for (int y = 0; y < surface->h; ++y) {
        std::memcpy(picture.At(0, y),
                    static_cast<const std::uint8_t*>(surface->pixels) + std::size_t(y) * surface->pitch,
                    std::size_t(surface->w) * 4);
    }
    SDL_FreeSurface(surface);
    return picture;
}

void Picture::Replace(const Picture& part, glm::ivec2 corner) {
    // What reaches over the right or lower edge is cut off. A corner beyond the right edge makes
    // shown.x negative, which would turn into a huge byte count below; a negative shown.y merely
    // skips the loop.
    const glm::ivec2 shown = glm::min(part.size, size - corner);
    if (glm::any(glm::lessThan(corner, glm::ivec2(0))) || shown.x <= 0) return;
    for (int y = 0; y < shown.y; ++y) {
        std::memcpy(At(corner.x, corner.y + y), part.At(0, y), std::size_t(shown.x) * 4);
    }
}

bool Picture::SavePng(const std::filesystem::path& file) const {
    if (size.x <= 0 || size.y <= 0) return false;
    SDL_Surface* surface = SurfaceOf(*this);
    if (!surface) return false;
    const bool saved = IMG_SavePNG(surface, file.c_str()) == 0;
    SDL_FreeSurface(surface);
    return saved;
}
