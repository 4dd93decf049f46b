/*
 * Puts a finger on a list for five seconds of frames and counts how often its HoldTouchHandler
 * reports a hold. The touch lands on a cell inside the list, and the handler on the parent has to
 * notice it all the same. A counter instead of a flag shows that a long rest is reported once and
 * not repeatedly.
 */
#include <gtest/gtest.h>

#include "engine/core/Engine.h"
#include "engine/display/Display.h"
#include "engine/input/Input.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "ui/HoldTouchHandler.h"

TEST(HoldTouch, NoticesAFingerThatRestsButNotOneThatScrolls) {
    Display::OpenBlind({1920, 1080});
    Engine engine;
    engine.input.Add([] { Input::BeginFrame(); });
    SceneObject& canvas = SceneObject::New("Canvas");
    canvas.Add<Canvas>();
    SceneObject& list = SceneObject::New("List", &canvas);
    list.transform().SetAnchoring({.sizeDelta = {400, 400}});
    auto& handler = list.Add<HoldTouchHandler>();
    SceneObject& cell = SceneObject::New("Cell", &list);
    cell.transform().SetAnchoring({.sizeDelta = {400, 100}});
    cell.Add<Image>();

    struct Ear : Object {
        int held = 0;
        void Held() { ++held; }
    } ear;
    handler.TouchHeldCallback.Add(&ear, &Ear::Held);

    // How far the finger moves up in the first second and has moved after another half.
    const auto press = [&](glm::vec2 place, float first, float then) {
        ear.held = 0;
        Input::TouchBegan(1, place);
        for (int frame = 0; frame < 50; ++frame) {
            if (frame == 10) Input::TouchMoved(1, place + glm::vec2(0, first));
            if (frame == 15) Input::TouchMoved(1, place + glm::vec2(0, then));
            engine.Frame(.1f);
        }
        Input::TouchEnded(1, place);
        engine.Frame(.1f);
        return ear.held;
    };
    EXPECT_EQ(press({960, 540}, 0, 0), 1);
    EXPECT_EQ(press({960, 540}, 40, 0), 1);
    // 40 is still a rest, 60 is a scroll, and coming back to the start doesn't make it a rest
    // again.
    EXPECT_EQ(press({960, 540}, 60, 0), 0);
    // The list covers 760 to 1160 across, so this finger is beside it.
    EXPECT_EQ(press({100, 100}, 0, 0), 0);
    Input::Clear();
}
