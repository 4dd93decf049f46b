#pragma once

#include "engine/core/Rect.h"
#include "engine/render/Texture.h"

#include <glm/vec2.hpp>
#include <memory>
#include <optional>
#include <vector>

// Widths of the edges that a stretched sprite keeps, in pixels.
struct Border {
    float left = 0, bottom = 0, right = 0, top = 0;

    constexpr bool empty() const { return left <= 0 && bottom <= 0 && right <= 0 && top <= 0; }
    constexpr bool operator==(const Border&) const = default;
};

// A picture, or a part of one, as things on the screen show it. Shared and never changed.
class Sprite {
public:
    struct Options {
        std::optional<Rect> rect;  // in pixels from the lower left corner; none: the whole texture
        Border border;
        glm::vec2 pivot{0.5f, 0.5f};  // (0, 0) lower left, (1, 1) upper right
        float pixelsPerUnit = 100;
        PictureSource source;  // of the whole texture; needed by the questions about single pixels
    };

    Sprite(std::shared_ptr<Texture> texture, Options options);

    // From a picture at hand, such as a downloaded one. It may be prepared on any thread, which takes most of the time.
    struct Prepared {
        Prepared(Picture picture);
        Picture picture;
        std::shared_ptr<Texture> texture;
        Texels texels;
    };
    static std::shared_ptr<const Sprite> FromPicture(const Prepared& prepared);

    // A plain white square, for flat colour. It has no texture.
    static const std::shared_ptr<const Sprite>& White();

    const std::shared_ptr<Texture>& texture() const { return _texture; }  // may be null
    glm::vec2 size() const { return _rect.size(); }               // in pixels
    glm::vec2 worldSize() const { return size() / _pixelsPerUnit; }
    const Rect& uv() const { return _uv; }                        // in the texture's coordinates
    const Border& border() const { return _border; }
    glm::vec2 pivot() const { return _pivot; }
    float pixelsPerUnit() const { return _pixelsPerUnit; }

    // In world units around the pivot.
    Rect worldBounds() const {
        const glm::vec2 size = worldSize();
        return {-_pivot.x * size.x, -_pivot.y * size.y, size.x, size.y};
    }

    // Opacity (0 to 1) at a point, (0, 0) lower left, (1, 1) upper right; 0 outside. The first call decodes the
    // picture.
    float AlphaAt(glm::vec2 point) const;

private:
    void TakeAlpha(const Picture& picture) const;
    const std::vector<std::uint8_t>& Alpha() const;

    std::shared_ptr<Texture> _texture;
    Rect _rect;
    Rect _uv;
    Border _border;
    glm::vec2 _pivot;
    float _pixelsPerUnit;
    PictureSource _source;
    mutable std::vector<std::uint8_t> _alpha;  // of this sprite's rectangle, lowest row first
};
