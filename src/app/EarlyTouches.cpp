#include "app/EarlyTouches.h"

#include <algorithm>
#include <iterator>

#include "engine/core/SceneObject.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Image.h"

REGISTER_COMPONENT(EarlyTouches);

static constexpr float kSeenThrough = .4f;

void EarlyTouches::OnUpdate() {
    const float before = std::exchange(_alpha, object().Get<Image>()->color.a);
    if (_alpha >= before || _alpha > kSeenThrough) return;
    std::ranges::copy_if(Input::touches(), std::back_inserter(_touches),
                         [](const Touch& touch) { return touch.phase == Touch::Began; });
}

void EarlyTouches::OnDisable() {
    const bool isUncovered = object().Get<Image>()->color.a <= 0;
    for (const Touch& early : std::exchange(_touches, {})) {
        if (!isUncovered) continue;
        const auto now = std::ranges::find(Input::touches(), early.id, &Touch::id);
        const bool isHeld = now != Input::touches().end() && now->phase != Touch::Ended;
        if (isHeld) Input::TouchEnded(early.id, early.position);
        Input::TouchBegan(early.id, early.position);
        if (!isHeld) Input::TouchEnded(early.id, early.position);
    }
}
