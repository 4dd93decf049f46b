/*
 * Lays out a sprite as triangles for a rectangle: sliced, tiled or partly filled. Except for round
 * fills, shapes are built by AddRect(), whose four vertices per rectangle Cut() relies on to trim
 * them. Round fills write a fan of their own and must not go through Cut(). `whole` is set only
 * where the rectangles cover the target without a gap.
 */
#include "engine/render/SpriteGeometry.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <glm/common.hpp>
#include <numbers>

namespace {

// At four corners each that makes 64000, below the 65536 that an index can tell apart.
constexpr int kMostTiles = 16000;  // corners are counted in 16 bits

// One axis of a sliced sprite: three parts with their places in the rectangle and on the texture.
struct Slices {
    struct Part {
        float start, end, uvStart, uvEnd;
    };
    std::array<Part, 3> parts;

    // `first` and `second` are the borders in pixels, `scale` is units per pixel and `pixels` the
    // sprite's size along this axis.
    Slices(float start, float length, float first, float second, float scale, float uvStart, float uvLength,
           float pixels) {
        const float borders = (first + second) * scale;
        // Both borders shrink by the same factor: 30 and 50 pixels at scale 1 in a length of 40
        // become 15 and 25 units, and the middle gets none.
        if (borders > length) scale *= length / borders;
        const float end = start + length, uvPerPixel = uvLength / pixels;
        const float left = start + first * scale, right = end - second * scale;
        // A middle too large for its place shows its middle part; squeezing it would smear the rims.
        const float middle = pixels - first - second;
        // Pixels left out at each end of the middle. A sprite of 100 with borders of 10 at scale 1
        // in a length of 60 has 80 middle pixels for 40 units, so 20 are hidden on each side and
        // uv runs from 0.3 to 0.7. A middle that has to stretch hides nothing.
        const float hidden = scale > 0 ? std::max(0.0f, middle - (right - left) / scale) / 2 : 0;
        parts = {{{start, left, uvStart, uvStart + first * uvPerPixel},
                  {left, right, uvStart + (first + hidden) * uvPerPixel,
                   uvStart + (pixels - second - hidden) * uvPerPixel},
                  {right, end, uvStart + uvLength - second * uvPerPixel, uvStart + uvLength}}};
    }
};

}  // namespace

// Corners go round from the lower left, so the first and third are opposite each other. Indices
// start at the current vertex count, which lets shapes be built up by repeated calls.
void SpriteGeometry::AddRect(const Rect& rect, const Rect& uv) {
    const auto first = std::uint16_t(vertices.size());
    const glm::vec2 low = rect.min(), high = rect.max(), uvLow = uv.min(), uvHigh = uv.max();
    vertices.push_back({low, uvLow});
    vertices.push_back({{high.x, low.y}, {uvHigh.x, uvLow.y}});
    vertices.push_back({high, uvHigh});
    vertices.push_back({{low.x, high.y}, {uvLow.x, uvHigh.y}});
    for (int corner : {0, 1, 2, 0, 2, 3}) indices.push_back(std::uint16_t(first + corner));
}

SpriteGeometry SpriteGeometry::Sliced(const Sprite& sprite, const Rect& rect, float borderScale, bool fillCenter) {
    const Border& border = sprite.border();
    const Rect& uv = sprite.uv();
    const Slices x(rect.x, rect.width, border.left, border.right, borderScale, uv.x, uv.width, sprite.size().x);
    const Slices y(rect.y, rect.height, border.bottom, border.top, borderScale, uv.y, uv.height, sprite.size().y);
    SpriteGeometry geometry;
    if (fillCenter) geometry.whole = rect;
    for (const Slices::Part& row : y.parts) {
        for (const Slices::Part& column : x.parts) {
            // The middle is recognised by its address, so both loops must go by reference.
            if (!fillCenter && &row == &y.parts[1] && &column == &x.parts[1]) continue;
            const Rect part = Rect::FromCorners({column.start, row.start}, {column.end, row.end});
            // Leaving out parts without area means that a sprite without borders becomes a single
            // rectangle.
            if (part.empty()) continue;
            geometry.AddRect(part, Rect::FromCorners({column.uvStart, row.uvStart}, {column.uvEnd, row.uvEnd}));
        }
    }
    return geometry;
}

SpriteGeometry SpriteGeometry::Tiled(const Sprite& sprite, const Rect& rect, float scale) {
    SpriteGeometry geometry;
    const glm::vec2 tile = sprite.size() * scale;
    // A tile without size would never move the loops below forward.
    if (rect.empty() || tile.x <= 0 || tile.y <= 0) return geometry;
    const Rect& uv = sprite.uv();
    int tiles = 0;
    for (float y = 0; y < rect.height; y += tile.y) {
        for (float x = 0; x < rect.width && tiles < kMostTiles; x += tile.x, ++tiles) {
            // The last tile of a row or column is cut, and its uv by the same share: in a width of
            // 100, tiles of 40 start at 0, 40 and 80, and the last shows half of the sprite.
            const glm::vec2 size = glm::min(tile, rect.size() - glm::vec2(x, y));
            const glm::vec2 part = size / tile;
            geometry.AddRect({rect.x + x, rect.y + y, size.x, size.y},
                             {uv.x, uv.y, uv.width * part.x, uv.height * part.y});
        }
    }
    // At the limit some of the rectangle may be uncovered, so `whole` stays empty.
    if (tiles < kMostTiles) geometry.whole = rect;
    return geometry;
}

// What lies within a rectangle of a shape that AddRect() has made.
static SpriteGeometry Cut(const SpriteGeometry& whole, const Rect& visible) {
    SpriteGeometry geometry;
    // Steps from rectangle to rectangle, with the lower left corner at i and the upper right one
    // at i + 2.
    for (std::size_t i = 0; i < whole.vertices.size(); i += 4) {
        const auto &first = whole.vertices[i], &last = whole.vertices[i + 2];
        const glm::vec2 low = glm::max(first.position, visible.min()), high = glm::min(last.position, visible.max());
        const Rect part = Rect::FromCorners(low, high);
        if (part.empty()) continue;
        // The texture is trimmed in step with the shape: of a rectangle from 0 to 10 with uv 0 to
        // 1, a cut at 4 keeps uv up to 0.4.
        const glm::vec2 uvPerUnit = (last.uv - first.uv) / (last.position - first.position);
        geometry.AddRect(part, Rect::FromCorners(first.uv + (low - first.position) * uvPerUnit,
                                                 first.uv + (high - first.position) * uvPerUnit));
    }
    return geometry;
}

// Straight fills build the full shape and cut it, so the picture stays in place while more of it
// appears. An amount of 0 gives no triangles.
SpriteGeometry SpriteGeometry::Filled(const Sprite& sprite, const Rect& rect, Fill fill, float amount) {
    SpriteGeometry geometry;
    amount = std::clamp(amount, 0.0f, 1.0f);
    if (amount == 0) return geometry;
    const Rect& uv = sprite.uv();
    const auto at = [](const Rect& whole, glm::vec2 point) { return whole.min() + whole.size() * point; };
    // The part between two corners given in 0 to 1. Borders stay as they are around a whole sprite.
    const auto part = [&](glm::vec2 low, glm::vec2 high) {
        // Sliced() would crop a picture larger than its place, even one without borders; here it
        // has to shrink as a whole.
        if (sprite.border().empty()) geometry.AddRect(rect, uv);
        else geometry = Sliced(sprite, rect, 100 / sprite.pixelsPerUnit());
        return Cut(geometry, Rect::FromCorners(at(rect, low), at(rect, high)));
    };
    switch (fill) {
        case Fill::LeftToRight: return part({0, 0}, {amount, 1});
        case Fill::RightToLeft: return part({1 - amount, 0}, {1, 1});
        case Fill::BottomToTop: return part({0, 0}, {1, amount});
        case Fill::TopToBottom: return part({0, 1 - amount}, {1, 1});
        case Fill::Clockwise:
        case Fill::CounterClockwise: break;
    }

    // A fan around the middle: from the top over the corners passed to where the hand points.
    const auto addPoint = [&](glm::vec2 point) {
        // Place and uv are both taken from the mirrored point, so the fan turns the other way but
        // the picture isn't reversed.
        if (fill == Fill::CounterClockwise) point.x = 1 - point.x;
        geometry.vertices.push_back({at(rect, point), at(uv, point)});
    };
    addPoint({0.5f, 0.5f});
    addPoint({0.5f, 1});
    const glm::vec2 corners[] = {{1, 1}, {1, 0}, {0, 0}, {0, 1}};
    // The corners lie at 1/8, 3/8, 5/8 and 7/8 of a turn. An amount of 0.5 passes the two on the
    // right before the hand points straight down.
    for (int i = 0; i < 4 && amount > 0.125f + 0.25f * float(i); ++i) addPoint(corners[i]);
    const float angle = amount * 2 * std::numbers::pi_v<float>;
    // The angle starts at the top and grows clockwise, hence sine for x and cosine for y.
    const glm::vec2 hand(std::sin(angle), std::cos(angle));
    // Dividing by the longer component moves the hand from the circle out to the edge of the
    // square: a quarter turn ends at (1, 0.5).
    addPoint(glm::vec2(0.5f) + hand * 0.5f / std::max(std::abs(hand.x), std::abs(hand.y)));
    // Each triangle joins the middle, vertex 0, with two neighbouring points of the rim. Half a
    // turn has five vertices and so three triangles.
    for (std::uint16_t i = 2; i < geometry.vertices.size(); ++i) {
        for (int corner : {0, i - 1, int(i)}) geometry.indices.push_back(std::uint16_t(corner));
    }
    return geometry;
}
