#include "engine/render/Picture.h"

#include <SDL.h>
#include <SDL_image.h>
#include <cstring>
#include <glm/common.hpp>
#include <glm/vector_relational.hpp>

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

std::optional<Picture> Picture::Decode(std::span<const std::byte> data) {
    SDL_Surface* loaded = IMG_Load_RW(SDL_RWFromConstMem(data.data(), int(data.size())), 1);
    if (!loaded) return {};
    SDL_Surface* surface = SDL_ConvertSurfaceFormat(loaded, SDL_PIXELFORMAT_RGBA32, 0);
    SDL_FreeSurface(loaded);
    if (!surface) return {};
    Picture picture{{surface->w, surface->h}, std::vector<std::uint8_t>(std::size_t(surface->w) * surface->h * 4)};
    for (int y = 0; y < surface->h; ++y) {
        std::memcpy(picture.At(0, y),
                    static_cast<const std::uint8_t*>(surface->pixels) + std::size_t(y) * surface->pitch,
                    std::size_t(surface->w) * 4);
    }
    SDL_FreeSurface(surface);
    return picture;
}

void Picture::Replace(const Picture& part, glm::ivec2 corner) {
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
