/*
 * Collects touches that begin while a cover fades out and replays them in the first update that
 * finds the cover no longer running. Until then the cover's alpha decides: rising empties the
 * list, falling below the threshold adds to it.
 */
#include "app/EarlyTouches.h"

#include <algorithm>
#include <iterator>

#include "engine/core/SceneObject.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Image.h"

REGISTER_COMPONENT(EarlyTouches);

static constexpr float kSeenThrough = .4f;

// Turns a finger that is still down into a new press that stays held, and one already lifted into
// a complete tap at the early position.
static void TouchAgain(const Touch& early) {
    const auto now = std::ranges::find(Input::touches(), early.id, &Touch::id);
    const bool isHeld = now != Input::touches().end() && now->phase != Touch::Ended;
    if (isHeld) Input::TouchEnded(early.id, early.position);
    Input::TouchBegan(early.id, early.position);
    if (!isHeld) Input::TouchEnded(early.id, early.position);
}

void EarlyTouches::OnCreate() { _cover = object().Find("TransitionFade")->Get<Image>(); }

void EarlyTouches::OnUpdate() {
    if (!_cover->isRunning()) {
        // The exchange empties the list, so later updates without a cover replay nothing.
        for (const Touch& early : std::exchange(_touches, {})) TouchAgain(early);
        return;
    }
    const float before = std::exchange(_alpha, _cover->color.a);
    if (_alpha > before) _touches.clear();
    if (_alpha >= before || _alpha > kSeenThrough) return;
    std::ranges::copy_if(Input::touches(), std::back_inserter(_touches),
                         [](const Touch& touch) { return touch.phase == Touch::Began; });
}
