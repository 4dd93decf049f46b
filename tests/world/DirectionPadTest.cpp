#include "world/hud/WorldInputDPadUI.h"

#include <gtest/gtest.h>

#include "engine/core/Engine.h"
#include "engine/display/Display.h"
#include "engine/input/Input.h"
#include "engine/ui/Canvas.h"

static WorldInputDPadUI& NewPad() {
    SceneObject& canvas = SceneObject::New("Canvas");
    canvas.Add<Canvas>();
    SceneObject& object = SceneObject::New("DPad", &canvas);
    SceneObject::New("Sprite", &object).Add<Image>();
    return object.Add<WorldInputDPadUI>();
}

// Whoever holds the mouse steers as long as it is on the pad; a finger has to come down there, and may slide off.
TEST(DirectionPad, IsSteeredByTheMouseFromAnywhereButByFingersOfItsOwn) {
    Display::OpenBlind({1920, 1080});
    Engine engine;
    engine.input.Add([] { Input::BeginFrame(); });
    WorldInputDPadUI& pad = NewPad();
    pad.SetEnabled(true);

    const glm::vec2 center{960, 540}, left = center - glm::vec2(150, 0), up = center + glm::vec2(0, 150), far{300, 540};
    const struct {
        const char* what;
        int touch;
        std::vector<glm::vec2> way;
        std::vector<eDirection> directions;
    } cases[] = {
        {"mouse",
         Input::kMouse,
         {far, left, up, far},
         {eDirection::NONE, eDirection::LEFT, eDirection::UP, eDirection::NONE}},
        {"finger from elsewhere", 1, {far, left, up}, {eDirection::NONE, eDirection::NONE, eDirection::NONE}},
        {"finger", 1, {up, left, far}, {eDirection::UP, eDirection::LEFT, eDirection::LEFT}},
    };
    for (const auto& [what, touch, way, directions] : cases) {
        SCOPED_TRACE(what);
        Input::TouchBegan(touch, way.front());
        std::vector<eDirection> seen;
        for (const glm::vec2 place : way) {
            Input::TouchMoved(touch, place);
            engine.Frame(.1f);
            engine.Frame(.1f);
            seen.push_back(pad.direction);
        }
        EXPECT_EQ(seen, directions);
        Input::TouchEnded(touch, left);
        engine.Frame(.1f);
        EXPECT_EQ(pad.direction, eDirection::NONE);
    }
    Input::Clear();
}

TEST(DirectionPad, IsSteeredByKeysWhileItStillSlidesIn) {
    Display::OpenBlind({1920, 1080});
    Engine engine;
    engine.input.Add([] { Input::BeginFrame(); });
    WorldInputDPadUI& pad = NewPad();
    pad.SetPositionOut();
    Input::KeyDown("Left");
    engine.Frame(.1f);
    EXPECT_EQ(pad.direction, eDirection::NONE);
    pad.Start(pad.TweenIn());
    engine.Frame(.1f);
    EXPECT_EQ(pad.direction, eDirection::LEFT);
    pad.Start(pad.TweenOut());
    engine.Frame(.1f);
    EXPECT_EQ(pad.direction, eDirection::NONE);
    Input::Clear();
}
