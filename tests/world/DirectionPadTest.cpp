/*
 * Feeds touches and keys straight into the global input state, runs frames of a tenth of a second,
 * and checks what the pad or the A button makes of them. The tests of the pad read its direction
 * after the frames, while the one of the button collects the durations it reports on release.
 * Input is static and not part of an engine, so the tests clear it at their end.
 */
#include "world/hud/WorldInputDPadUI.h"

#include <gtest/gtest.h>

#include "app/GameDefs.h"
#include "engine/core/Engine.h"
#include "engine/display/Display.h"
#include "engine/input/Input.h"
#include "engine/ui/Canvas.h"
#include "world/hud/WorldInputAButton.h"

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

    // The pad lies around the middle of the screen: 150 pixels to the left or up is still on it,
    // 660 to the left is not.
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
        // Where a finger comes down decides: from far it steers nowhere even at left, while one
        // that began on the pad still gives LEFT after sliding off to far.
        Input::TouchBegan(touch, way.front());
        std::vector<eDirection> seen;
        for (const glm::vec2 place : way) {
            Input::TouchMoved(touch, place);
            engine.Frame(.1f);
            engine.Frame(.1f);
            seen.push_back(pad.direction);
        }
        EXPECT_EQ(seen, directions);
        // Ends on the pad, so that NONE can come from the release alone.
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
    // The key is still down from before. It has to count from the first frame of sliding in, and
    // no longer from the first frame of sliding out.
    pad.Start(pad.TweenIn());
    engine.Frame(.1f);
    EXPECT_EQ(pad.direction, eDirection::LEFT);
    pad.Start(pad.TweenOut());
    engine.Frame(.1f);
    EXPECT_EQ(pad.direction, eDirection::NONE);
    Input::Clear();
}

struct AButtonEars : Component {
    void Hear(eAButtonTouchType type, float duration) {
        if (type == eAButtonTouchType::RELEASED) releases.push_back(duration);
    }
    std::vector<float> releases;
};

// The shift key runs, Space talks: also for who hasn't let go of the one yet.
TEST(AButton, IsTappedBySpaceAlsoWhileShiftHoldsIt) {
    Display::OpenBlind({1920, 1080});
    Engine engine;
    engine.input.Add([] { Input::BeginFrame(); });
    SceneObject& canvas = SceneObject::New("Canvas");
    canvas.Add<Canvas>();
    auto& button = SceneObject::New("A", &canvas).Add<WorldInputAButton>();
    auto& ears = button.object().Add<AButtonEars>();
    button.OnTouchChanged.Add(&ears, &AButtonEars::Hear);
    const std::vector<float>& releases = ears.releases;
    const auto pass = [&](double seconds) {
        for (double time = 0; time < seconds; time += .1) engine.Frame(.1f);
    };
    Input::KeyDown("Left Shift");
    pass(3);
    EXPECT_TRUE(releases.empty());
    Input::KeyDown("Space");
    pass(.3);
    Input::KeyUp("Space");
    pass(.3);
    Input::KeyUp("Left Shift");
    pass(.3);
    // Space and the resumed run both last about .3 s, yet the threshold must part them, so a run
    // can't be measured by the time since Space went up alone.
    ASSERT_EQ(releases.size(), 3u);
    EXPECT_GT(releases[0], GameDefs::kPlayerInteractThreshold) << "the run";
    EXPECT_LT(releases[1], GameDefs::kPlayerInteractThreshold) << "a tap";
    EXPECT_GT(releases[2], GameDefs::kPlayerInteractThreshold) << "and another run";
    Input::Clear();
}
