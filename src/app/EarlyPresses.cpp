/*
 * Collects touches and key presses made while a cover fades out and plays them back once it is
 * gone. OnUpdate follows the cover's alpha from frame to frame: rising drops what was collected,
 * falling below the threshold collects, and reaching 0 replays.
 */
#include "app/EarlyPresses.h"

#include <algorithm>
#include <iterator>

#include "app/UIBase.h"
#include "engine/core/SceneObject.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Image.h"

REGISTER_COMPONENT(EarlyPresses);

static constexpr float kSeenThrough = .4f;
static constexpr const char* kKeys[] = {"Escape", "Space", "Return", "Keypad Enter"};  // those that press something

// A finger still down is lifted and set down again, so it stays held; one already lifted gets a
// complete tap. Both use the early position, not the present one.
static void TouchAgain(const Touch& early) {
    const auto now = std::ranges::find(Input::touches(), early.id, &Touch::id);
    const bool isHeld = now != Input::touches().end() && now->phase != Touch::Ended;
    if (isHeld) Input::TouchEnded(early.id, early.position);
    Input::TouchBegan(early.id, early.position);
    if (!isHeld) Input::TouchEnded(early.id, early.position);
}

static void PressAgain(const std::string& key) {
    const bool isHeld = Input::IsKeyHeld(key);
    if (isHeld) Input::KeyUp(key);
    Input::KeyDown(key);
    if (!isHeld) Input::KeyUp(key);
}

void EarlyPresses::Forget() {
    _touches.clear();
    _keys.clear();
}

void EarlyPresses::OnCreate() { _cover = object().Find("TransitionFade")->Get<Image>(); }

void EarlyPresses::OnUpdate() {
    // A cover that isn't running counts as fully clear, whatever its colour says.
    const float before = std::exchange(_alpha, _cover->isRunning() ? _cover->color.a : 0);
    if (_alpha > before) Forget();
    // Going from .5 to .45 collects nothing, from .45 to .3 does. At a steady 0 this returns as
    // well, so the replay runs once per fade and its own presses aren't collected again.
    if (_alpha >= before || _alpha > kSeenThrough) return;
    // A screen takes input a frame after its cover has gone, but keys already below a flash.
    const UIBase* screen = object().GetInChildren<UIBase>();
    const bool isGone = _alpha == 0, isReady = screen && screen->isInputActive();
    if (!isGone || !isReady) {
        std::ranges::copy_if(Input::touches(), std::back_inserter(_touches),
                             [](const Touch& touch) { return touch.phase == Touch::Began; });
    }
    // A screen that is ready gets its keys directly; storing them too would press them twice.
    if (!isReady) std::ranges::copy_if(kKeys, std::back_inserter(_keys), &Input::WentDown);
    if (!isGone) return;
    for (const Touch& early : std::exchange(_touches, {})) TouchAgain(early);
    for (const std::string& early : std::exchange(_keys, {})) PressAgain(early);
}
