#include <gtest/gtest.h>

#include "engine/core/Engine.h"
#include "engine/input/Input.h"

// Who types fast on a slow device does many things within a frame.
TEST(Input, KeepsTextAndBackspaceInTheirOrder) {
    Engine engine;
    Input::Clear();
    Input::Type("An");
    for (int press = 0; press < 2; ++press) {
        Input::KeyDown("Backspace");
        Input::KeyUp("Backspace");
    }
    Input::Type("Ben");
    std::string text;
    for (int frame = 0; frame < 6; ++frame) {
        Input::BeginFrame();
        text += Input::typed();
        if (Input::WentDown("Backspace")) text.pop_back();
    }
    EXPECT_EQ(text, "Ben");
}
