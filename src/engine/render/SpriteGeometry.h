#pragma once

#include "engine/core/Rect.h"
#include "engine/render/Sprite.h"

#include <cstdint>
#include <glm/vec2.hpp>
#include <vector>

// Flat triangles with texture coordinates: the shapes in which a sprite fills a rectangle.
struct SpriteGeometry {
    struct Vertex {
        glm::vec2 position;
        glm::vec2 uv;
    };
    std::vector<Vertex> vertices;
    std::vector<std::uint16_t> indices;
    Rect whole;  // what it fills without a gap, by rectangles of four corners each; else empty

    // Corners keep their size, edges and middle stretch. `borderScale` is units per pixel of the border;
    // borders wider than the rectangle shrink to fit.
    static SpriteGeometry Sliced(const Sprite& sprite, const Rect& rect, float borderScale = 1, bool fillCenter = true);

    // The sprite repeated from the lower left corner, cut off at the other edges. `scale` is units per pixel.
    static SpriteGeometry Tiled(const Sprite& sprite, const Rect& rect, float scale = 1);

    enum class Fill { LeftToRight, RightToLeft, BottomToTop, TopToBottom, Clockwise, CounterClockwise };

    // The part of the sprite that `amount` (0 to 1) leaves visible; round fills begin at the top.
    static SpriteGeometry Filled(const Sprite& sprite, const Rect& rect, Fill fill, float amount);

    void AddRect(const Rect& rect, const Rect& uv);
};
