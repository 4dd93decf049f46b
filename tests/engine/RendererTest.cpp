/*
 * Draws into a hidden window and reads pixels back, and counts draw calls to see what was batched
 * or left out. Begin and End enclose the drawing of a frame, and Show brings it to the window and
 * tells whether it had to be drawn. Reading a pixel calls Show itself, so tests may do so several
 * times after one End. Sprites come from small generated pictures whose colours reveal a wrong
 * side, order or place.
 */
#include "engine/render/Renderer.h"

#include "engine/render/TextLayout.h"
#include "engine/render/TextureLoader.h"
#include "engine/render/Window.h"

#include <array>
#include <fstream>
#include <functional>
#include <gtest/gtest.h>

#include "tests/profile/TemporaryFolder.h"

// Draws on a canvas of 200 x 100 units, (0, 0) in the lower left, one pixel a unit.
class RendererTest : public testing::Test {
protected:
    void Begin() {
        View view;
        view.projection = View::Orthographic({0, 0, 200, 100});
        view.size = window.size();
        view.clear = Color::White;
        renderer.Begin(view);
    }

    // The colour at a point of the canvas, as 0xRRGGBB.
    std::uint32_t At(int x, int y) {
        renderer.Show();
        const Picture picture = window.Screenshot();
        // Pictures count rows from the top, the canvas from below: y = 10 of 100 is row 89.
        const std::uint8_t* pixel = picture.At(x, picture.size.y - 1 - y);
        return std::uint32_t(pixel[0]) << 16 | std::uint32_t(pixel[1]) << 8 | pixel[2];
    }

    // Red below, green above.
    static Picture TwoColours(int size) {
        Picture picture = Picture::Filled({size, size}, 0, 255, 0);
        // The later rows are the lower ones, so this half becomes the red one below.
        for (int y = size / 2; y < size; ++y) {
            for (int x = 0; x < size; ++x) {
                picture.At(x, y)[0] = 255;
                picture.At(x, y)[1] = 0;
            }
        }
        return picture;
    }

    // Comes before the renderer, which is thus made with a window present and destroyed while it
    // still exists.
    Window window{{.size = {200, 100}, .visible = false}};
    Renderer renderer;
    const glm::mat4 here{1};
};

TEST_F(RendererTest, DrawsSpritesUprightTintedAndInOrder) {
    Begin();
    for (int size : {32, 256}) {  // one on a shared page, one with its own texture
        const auto sprite = Sprite::FromPicture(TwoColours(size));
        renderer.Draw(*sprite, Rect{size == 32 ? 0.0f : 100.0f, 0, 80, 80}, here);
    }
    renderer.Draw(Rect{0, 60, 200, 40}, Color{0, 0, 1, 0.5f}, here);
    renderer.End();
    for (int x : {40, 140}) {
        EXPECT_EQ(At(x, 10), 0xFF0000u);
        EXPECT_EQ(At(x, 50), 0x00FF00u);
        // Half-transparent blue over green leaves about half of each, 127.5, hence the tolerance
        // for rounding.
        EXPECT_NEAR(At(x, 70) >> 8 & 0xFF, 127, 2);
        EXPECT_NEAR(At(x, 70) & 0xFF, 128, 2);
    }
    EXPECT_EQ(At(90, 10), 0xFFFFFFu);
}

TEST_F(RendererTest, NeighboursOnAPageAreOneDrawCall) {
    const auto a = Sprite::FromPicture(TwoColours(16)), b = Sprite::FromPicture(TwoColours(64));
    TextLayout text;
    text.SetText("Text");
    Begin();
    // 150 overlapping draws alternate between two sprites, plain colour and text. Their order has
    // to be kept, so a single call is possible just when none of them forces a change in between.
    for (int i = 0; i < 50; ++i) {
        renderer.Draw(i % 2 ? *a : *b, Rect{float(i), 0, 10, 10}, here);
        renderer.Draw(Rect{float(i), 50, 1, 1}, Color::Black, here);
        renderer.Draw(text, here);
    }
    renderer.End();
    renderer.Show();
    EXPECT_EQ(renderer.drawCalls(), 1);
}

TEST_F(RendererTest, LeavesOutWhatIsHiddenWholly) {
    const auto picture = Sprite::FromPicture(Picture::Filled({200, 200}, 0, 0, 255));
    const auto tiles = SpriteGeometry::Tiled(*picture, {-50, -50, 250, 200}, .3f);
    const Rect all{0, 0, 200, 100};
    const struct {
        const char* what;
        bool hides;
        std::function<void()> draw;
    } cases[] = {
        {"a colour", true, [&] { renderer.Draw(all, Color::Black, here); }},
        {"a picture", true, [&] { renderer.Draw(*picture, {-1, -1, 250, 250}, here); }},
        {"tiles", true, [&] { renderer.Draw(*picture, tiles, here); }},
        {"a see-through colour", false, [&] { renderer.Draw(all, Color{0, 0, 0, .99f}, here); }},
        {"all but a column", false, [&] { renderer.Draw(Rect{1, 0, 199, 100}, Color::Black, here); }},
        {"under a clip", false,
         [&] {
             renderer.PushClip({0, 0, 100, 100}, here);
             renderer.Draw(all, Color::Black, here);
             renderer.PopClip();
         }},
    };
    for (const auto& [what, hides, draw] : cases) {
        // The count goes on from case to case, so the difference is what matters.
        const int before = renderer.drawCalls();
        View view{.projection = View::Orthographic(all), .size = window.size()};
        renderer.Begin(view);
        renderer.Draw(*picture, Rect{0, 0, 50, 50}, here);
        renderer.PushClip({0, 0, 9, 9}, here);
        renderer.Draw(Rect{0, 0, 50, 50}, Color{1, 0, 0, 1}, here);
        renderer.PopClip();
        draw();
        renderer.End();
        EXPECT_EQ(renderer.isCovered(), hides) << what;
        renderer.Show();
        // If the last drawing hides all, it alone remains. Otherwise the picture, the clipped
        // rectangle and the last drawing take a call each.
        EXPECT_EQ(renderer.drawCalls() - before, hides ? 1 : 3) << what;
    }
}

TEST_F(RendererTest, DrawsNoPictureTwice) {
    const auto sprite = Sprite::FromPicture(TwoColours(32));
    float place = 0;
    // Repeats the same frame except for the place, and returns whether Show had anything new to
    // draw.
    const auto isDrawn = [&] {
        Begin();
        renderer.Draw(*sprite, Rect{place, 0, 50, 50}, here);
        renderer.End();
        return renderer.Show();
    };
    EXPECT_TRUE(isDrawn());
    EXPECT_FALSE(isDrawn());
    place = 1;
    EXPECT_TRUE(isDrawn());
    // Makes the next frame count as new although its content is the same.
    renderer.Forget();
    EXPECT_TRUE(isDrawn());
    EXPECT_FALSE(isDrawn());
    // The drawing commands are unchanged here; the new content of the texture alone has to cause a
    // redraw.
    sprite->texture()->Upload(Picture::Filled({32, 32}, 0, 0, 255));
    EXPECT_TRUE(isDrawn());
    EXPECT_EQ(At(20, 10), 0x0000FFu);
}

TEST_F(RendererTest, ShowsEverySpotOfALargePicture) {
    Picture picture = Picture::Filled({400, 200}, 0, 0, 0, 0);
    const glm::ivec2 spots[] = {{2, 2}, {130, 40}, {131, 170}, {300, 64}, {396, 196}};
    for (const glm::ivec2 spot : spots) {
        for (int i = 0; i < 16; ++i) {
            // Sets a red, opaque block of 4 x 4 pixels: i % 4 is the column, i / 4 the row.
            std::ranges::copy(std::array{255, 0, 0, 255}, picture.At(spot.x + i % 4, spot.y + i / 4));
        }
    }
    const auto sprite = Sprite::FromPicture(picture);
    Begin();
    renderer.Draw(*sprite, Rect{0, 0, 200, 100}, here);
    renderer.End();
    // The picture is shown at half size, so a block covers 2 x 2 units. The one at (130, 40) fills
    // x 65 to 67 and y 78 to 80, and (66, 78) lies within it. The added 1 also keeps clear of the
    // edge for the odd x of 131.
    for (const glm::ivec2 spot : spots) EXPECT_EQ(At(spot.x / 2 + 1, 98 - spot.y / 2), 0xFF0000u) << spot.x;
    EXPECT_EQ(At(60, 50), 0xFFFFFFu);
}

TEST_F(RendererTest, ClipsNarrowEachOther) {
    Begin();
    renderer.PushClip({0, 0, 100, 100}, here);
    // Reaches from x = 50 to 150 and up to y = 50; together with the first clip, x 50 to 100
    // remains.
    renderer.PushClip({50, 0, 100, 50}, here);
    renderer.Draw(Rect{0, 0, 200, 100}, Color::Black, here);
    renderer.PopClip();
    renderer.PopClip();
    // Lies outside both clips, so it shows that popping them restored the whole canvas.
    renderer.Draw(Rect{190, 0, 10, 10}, Color::Black, here);
    renderer.End();
    EXPECT_EQ(At(75, 25), 0u);
    EXPECT_EQ(At(25, 25), 0xFFFFFFu);
    EXPECT_EQ(At(125, 25), 0xFFFFFFu);
    EXPECT_EQ(At(75, 75), 0xFFFFFFu);
    EXPECT_EQ(At(195, 5), 0u);
}

TEST_F(RendererTest, MaterialsChangeTheColour) {
    const auto sprite = Sprite::FromPicture(TwoColours(32));
    Material shiny(Material::Kind::Shiny), grey(Material::Kind::Greyscale);
    // A third of the colour circle: red turns into green and green into blue.
    shiny.hsvShift = 120;
    Begin();
    renderer.Draw(*sprite, Rect{0, 0, 50, 100}, here, {}, &shiny);
    renderer.Draw(*sprite, Rect{50, 0, 50, 100}, here, {}, &grey);
    renderer.End();
    EXPECT_EQ(At(25, 25), 0x00FF00u);
    EXPECT_EQ(At(25, 75), 0x0000FFu);
    // Grey goes by brightness, not by the mean: pure red gives about .3 * 255 = 76, which is 0x4C.
    EXPECT_EQ(At(75, 25), 0x4C4C4Cu);
}

TEST_F(RendererTest, DrawsIntoATextureAndAfterAResize) {
    const auto target = Texture::RenderTarget({64, 64});
    View view;
    view.projection = View::Orthographic({0, 0, 1, 1});
    view.size = target->size();
    view.target = target;
    view.clear = Color{1, 0, 0, 1};
    renderer.Begin(view);
    // Covers the upper half and leaves the red of the clear colour below, so a target shown upside
    // down would be noticed.
    renderer.Draw(Rect{0, 0.5f, 1, 0.5f}, Color{0, 1, 0, 1}, here);
    renderer.End();

    // The target was filled before the resize and has to keep its content.
    window.Resize({400, 200});
    ASSERT_EQ(window.size(), glm::ivec2(400, 200));
    Begin();
    renderer.Draw(*target, {0, 0, 1, 1}, {100, 0, 100, 100}, here);
    renderer.End();
    // The view still spans 200 x 100 units on twice the pixels: pixel (390, 10) is the point (195,
    // 5), in the lower part of the texture.
    EXPECT_EQ(At(390, 10), 0xFF0000u);
    EXPECT_EQ(At(390, 190), 0x00FF00u);
    EXPECT_EQ(At(10, 10), 0xFFFFFFu);
}

TEST_F(RendererTest, PicturesAppearWhenLoaded) {
    const TemporaryFolder folder;
    const std::filesystem::path file = folder / "two-colours.png";
    ASSERT_TRUE(TwoColours(32).SavePng(file));
    // Holds its own copy of the path, so it can be called at whatever time the loader gets to it.
    const PictureSource source = [file] {
        std::ifstream stream(file, std::ios::binary);
        const std::string bytes(std::istreambuf_iterator<char>(stream), {});
        return Picture::Decode(std::as_bytes(std::span(bytes)));
    };
    TextureLoader loader;
    // The size is stated in advance, which is why the sprite can be measured before its picture
    // has arrived.
    const Sprite sprite(loader.Load(source, {32, 32}), {.source = source});
    EXPECT_EQ(sprite.size(), glm::vec2(32));
    EXPECT_FALSE(sprite.texture()->ready());
    // Drawing before this might find the texture not ready.
    loader.WaitForAll();
    EXPECT_EQ(loader.pending(), 0);
    Begin();
    renderer.Draw(sprite, Rect{0, 0, 100, 100}, here);
    renderer.End();
    EXPECT_EQ(At(50, 25), 0xFF0000u);
}

TEST(RendererWithoutWindow, DoesNothingButMeasures) {
    Renderer renderer;
    TextLayout text;
    text.SetText("Text");
    Picture picture = Picture::Filled({8, 4}, 0, 0, 0, 0);
    picture.At(5, 0)[3] = 255;  // upper row
    const auto sprite = Sprite::FromPicture(picture);
    renderer.Begin({});
    renderer.PushClip({0, 0, 1, 1}, glm::mat4(1));
    renderer.Draw(text, glm::mat4(1));
    renderer.Draw(*sprite, glm::mat4(1));
    renderer.PopClip();
    renderer.End();
    EXPECT_GT(text.preferredWidth(), 0);
    // The middle of pixel 5 in the upper of four rows; y counts from below, so that row is at 3.5
    // / 4.
    EXPECT_EQ(sprite->AlphaAt({5.5f / 8, 3.5f / 4}), 1);
    EXPECT_EQ(sprite->AlphaAt({5.5f / 8, 0.5f / 4}), 0);
}
