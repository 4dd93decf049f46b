/*
 * Checks the geometry built for sliced, tiled and partly filled sprites by what it shows, not by
 * the order of its vertices. Each test starts from the same Plate(), and all but one ask UvAt()
 * which texture coordinate lies under a chosen point. The shares of a fill are measured by adding
 * up triangle areas instead, because a clockwise cut need not leave upright rectangles.
 */
#include "engine/render/SpriteGeometry.h"

#include <gtest/gtest.h>

// The borders are left 10, bottom 20, right 30 and top 40. All four differ, so that swapped sides
// show up in the expected numbers.
static Sprite Plate() { return Sprite(std::make_shared<Texture>(glm::ivec2(100, 100)), {.border = {10, 20, 30, 40}}); }

// Where a point of the shape lies on the texture, taken from the rectangles that AddRect() makes.
static glm::vec2 UvAt(const SpriteGeometry& geometry, glm::vec2 point) {
    // Takes four vertices per rectangle, with the first and third at opposite corners. Geometry
    // made of other shapes can't be looked up this way.
    for (std::size_t i = 0; i < geometry.vertices.size(); i += 4) {
        const auto &low = geometry.vertices[i], &high = geometry.vertices[i + 2];
        if (!Rect::FromCorners(low.position, high.position).Contains(point)) continue;
        return low.uv + (high.uv - low.uv) * (point - low.position) / (high.position - low.position);
    }
    // No real coordinate is negative here, so this tells that nothing is drawn at the point.
    return {-1, -1};
}

TEST(SpriteGeometry, SlicedKeepsItsCornersAndStretchesTheRest) {
    const SpriteGeometry geometry = SpriteGeometry::Sliced(Plate(), {0, 0, 500, 300});
    // The middle of the texture spans 10 to 70 across and is stretched over 10 to 470. Point 240
    // is halfway, which gives 40 of 100, or 0.4. Corners keep their size, so 485 is 15 from the
    // right edge in both and gives 0.85.
    const struct { const char* what; glm::vec2 point, uv; } cases[] = {
        {"lower left corner", {5, 10}, {0.05f, 0.1f}},
        {"upper right corner", {485, 280}, {0.85f, 0.8f}},
        {"middle", {240, 140}, {0.4f, 0.4f}},
        {"left edge", {5, 140}, {0.05f, 0.4f}},
    };
    for (const auto& c : cases) {
        const glm::vec2 uv = UvAt(geometry, c.point);
        EXPECT_NEAR(uv.x, c.uv.x, 1e-5f) << c.what;
        EXPECT_NEAR(uv.y, c.uv.y, 1e-5f) << c.what;
    }
    // With false as the last argument the middle is left out, so no rectangle contains the point.
    EXPECT_EQ(UvAt(SpriteGeometry::Sliced(Plate(), {0, 0, 500, 300}, 1, false), {240, 140}).x, -1);
}

TEST(SpriteGeometry, SlicedShrinksBordersThatDontFit) {
    // Borders of 10 and 30 need 40 but get 20, so they shrink to 5 and 15. Point 4 is then 0.8 of
    // the left border, or 8 of 100 texels.
    const SpriteGeometry geometry = SpriteGeometry::Sliced(Plate(), {0, 0, 20, 200});
    EXPECT_NEAR(UvAt(geometry, {4, 100}).x, 0.08f, 1e-5f);  // the left border is half as wide
    for (const auto& vertex : geometry.vertices) EXPECT_TRUE(vertex.position.x >= 0 && vertex.position.x <= 20);
}

TEST(SpriteGeometry, TilesAreCutOffAtTheEnd) {
    // Two whole tiles and a half one: 225 lies 25 into the third, which is cut off and not
    // squeezed, so it still shows 0.25.
    const SpriteGeometry geometry = SpriteGeometry::Tiled(Plate(), {0, 0, 250, 100});
    EXPECT_EQ(geometry.vertices.size(), 3u * 4);
    EXPECT_NEAR(UvAt(geometry, {225, 50}).x, 0.25f, 1e-5f);
    EXPECT_TRUE(SpriteGeometry::Tiled(Plate(), {0, 0, 0, 100}).vertices.empty());
}

TEST(SpriteGeometry, FillCoversItsShare) {
    using Fill = SpriteGeometry::Fill;
    const auto area = [](const SpriteGeometry& g) {
        float sum = 0;
        for (std::size_t i = 0; i < g.indices.size(); i += 3) {
            const glm::vec2 a = g.vertices[g.indices[i]].position, b = g.vertices[g.indices[i + 1]].position,
                            c = g.vertices[g.indices[i + 2]].position;
            // Half the cross product of two sides is the area; abs() makes the winding of the
            // triangle irrelevant.
            sum += std::abs((b.x - a.x) * (c.y - a.y) - (c.x - a.x) * (b.y - a.y)) / 2;
        }
        return sum;
    };
    for (Fill fill : {Fill::LeftToRight, Fill::RightToLeft, Fill::BottomToTop, Fill::TopToBottom, Fill::Clockwise,
                      Fill::CounterClockwise}) {
        for (float amount : {0.0f, 0.25f, 0.5f, 0.75f, 1.0f}) {
            EXPECT_NEAR(area(SpriteGeometry::Filled(Plate(), {0, 0, 10, 10}, fill, amount)), 100 * amount, 0.01f);
        }
    }
}

// A full bar ends like the frame around it, however long both are.
TEST(SpriteGeometry, FillKeepsTheCornersOfTheWhole) {
    const Rect bar{0, 0, 500, 300};
    const SpriteGeometry full = SpriteGeometry::Filled(Plate(), bar, SpriteGeometry::Fill::LeftToRight, 1);
    const SpriteGeometry half = SpriteGeometry::Filled(Plate(), bar, SpriteGeometry::Fill::LeftToRight, .5f);
    const SpriteGeometry whole = SpriteGeometry::Sliced(Plate(), bar);
    for (const glm::vec2 point : {glm::vec2(5, 10), glm::vec2(240, 140), glm::vec2(485, 280)}) {
        EXPECT_EQ(UvAt(full, point), UvAt(whole, point));
        // The half bar ends at 250. Up to there it must match the whole shape, and beyond it
        // nothing may be drawn.
        EXPECT_NEAR(UvAt(half, point).x, point.x < 250 ? UvAt(whole, point).x : -1, 1e-5f);
    }
}
