/*
 * Runs two passes in a hidden window to see when a pass is called and when a frame counts as new.
 * Draw has to come before Show, whose result tells whether anything changed.
 */
#include "engine/display/Display.h"

#include <gtest/gtest.h>

#include "engine/render/Renderer.h"

TEST(Display, AsksOnlyForWhatCanBeSeenAndShowsOnlyWhatIsNew) {
    Display::Open({.size = {64, 32}, .visible = false});
    int asked = 0;
    Color color = Color::Black;
    const int world = Display::AddPass(0, [&](Renderer&) { ++asked; });
    const int screen = Display::AddPass(10, [&](Renderer& renderer) {
        renderer.Begin({.projection = View::Orthographic({0, 0, 1, 1}), .size = Display::size()});
        renderer.Draw(Rect{0, 0, 1, 1}, color, glm::mat4(1));
        renderer.End();
    });
    const auto isNew = [] {
        Display::Draw();
        return Display::Show();
    };
    EXPECT_TRUE(isNew());
    EXPECT_FALSE(isNew());
    // The opaque black of the upper pass covers everything, so the lower one wasn't called.
    EXPECT_EQ(asked, 0);
    color.a = .5f;
    EXPECT_TRUE(isNew());
    EXPECT_EQ(asked, 1);
    EXPECT_FALSE(isNew());
    Display::DrawAnew();
    EXPECT_TRUE(isNew());
    // The passes refer to local variables and must go before these do.
    Display::RemovePass(world);
    Display::RemovePass(screen);
    Display::Close();
}
