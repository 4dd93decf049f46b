/*
 * Collects touches and keys that come before a screen is ready and feeds them to Input again once
 * it is there. OnUpdate compares the cover's alpha and the popup's swing with the frame before,
 * and so decides whether presses are kept, dropped by Forget or replayed by TouchAgain and
 * PressAgain. Presses made blind are kept to a stricter rule: of these, only touches on a back
 * button and Escape get through.
 */
#include "ui/EarlyPresses.h"

#include <algorithm>
#include <iterator>

#include "app/App.h"
#include "app/StateController.h"
#include "app/UIBase.h"
#include "engine/core/SceneObject.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "ui/BackButton.h"
#include "ui/KeyChoices.h"

REGISTER_COMPONENT(EarlyPresses);

static constexpr float kSeenThrough = .5f;
static constexpr float kFullSize = .99f;
static constexpr const char* kKeys[] = {"Escape", "Space", "Return", "Keypad Enter", "Left", "Right", "Up", "Down"};

static bool HasBegun(const Touch& touch) { return touch.phase == Touch::Began; }
static bool IsPressed() {
    return std::ranges::any_of(kKeys, &Input::WentDown) || std::ranges::any_of(Input::touches(), HasBegun);
}

// A finger still down is lifted and set down anew, so that the screen gets a beginning; one that
// has gone makes a whole tap. Both happen where the finger first came down.
static void TouchAgain(const Touch& early) {
    const auto now = std::ranges::find(Input::touches(), early.id, &Touch::id);
    const bool isHeld = now != Input::touches().end() && now->phase != Touch::Ended;
    if (isHeld) Input::TouchEnded(early.id, early.position);
    Input::TouchBegan(early.id, early.position);
    if (!isHeld) Input::TouchEnded(early.id, early.position);
}

// First the screen shows where keys are: without that, none does anything there.
Steps EarlyPresses::PressAgain(std::vector<std::string> keys) {
    co_await NextFrame();
    // The keys are a parameter by value, as this runs on after OnUpdate has returned. A key still
    // held is let go first, so that it goes down anew.
    for (const std::string& key : keys) {
        const bool isHeld = Input::IsKeyHeld(key);
        if (isHeld) Input::KeyUp(key);
        Input::KeyDown(key);
        if (!isHeld) Input::KeyUp(key);
    }
}

void EarlyPresses::Forget() {
    _touches.clear();
    _unseeing.clear();
    _keys.clear();
}

void EarlyPresses::OnCreate() { _cover = object().Find("TransitionFade")->Get<Image>(); }

// Also true if there is neither a current state nor a screen on this layer, as both sides are null
// then.
bool EarlyPresses::IsOnTop() const {
    const StateBase* top = App::states->currentState();
    return (top ? top->ui() : nullptr) == object().GetInChildren<UIBase>();
}

// A popup has its full size, and some more, well before it comes to rest.
bool EarlyPresses::IsSwinging() const {
    const StateBase* top = App::states->currentState();
    if (!top || !top->ui() || !IsOnTop()) return false;
    const Transform& place = top->ui()->object().transform();
    // At a scale of .9 a popup is still growing, at 1.05 it swings, provided that it is in its
    // place and no cover runs.
    return top->IsTransitioning() && !top->IsTransitioningOut() && !_cover->isRunning() &&
           place.localScale().x > kFullSize && place.localPosition() == glm::vec3(0);
}

void EarlyPresses::HurryOn() {
    object().Get<UILayer>()->HurryFades();
    // _isSwinging was set earlier in the same update, and only where a current state with a UI was
    // found.
    if (_isSwinging) KillTweens(&App::states->currentState()->ui()->object(), true);
}

template <class T>
bool EarlyPresses::Touched(const Touch& early) const {
    const Graphic* touched = object().GetInParents<Canvas>()->Hit(early.position);
    const T* part = touched ? touched->object().GetInParents<T>() : nullptr;
    return part && part->isEnabled();
}

void EarlyPresses::OnUpdate() {
    // A cover that isn't running counts as 0, whatever alpha its color has kept.
    const float before = std::exchange(_alpha, _cover->isRunning() ? _cover->color.a : 0);
    const bool hasSwung = std::exchange(_isSwinging, before == 0 && IsSwinging());
    // A screen takes input a frame after its cover has gone, but keys already below a flash.
    const UIBase* screen = object().GetInChildren<UIBase>();
    const bool isReady = screen && screen->isInputActive();
    // A popup that stops swinging without taking input is on its way out, so what was pressed for
    // it is dropped.
    const bool isClosing = hasSwung && !_isSwinging && !isReady;
    if (_alpha > before || isClosing) Forget();
    _isPopupDue &= !isReady && _alpha == 0;  // other screens come in below a cover
    // The frame in which the opening ends must still get past the return below, to replay what was
    // kept; wasOpening sees to that.
    const bool wasOpening = std::exchange(_isOpening, _isPopupDue && IsOnTop());
    // From .6 to .5 counts, from .8 to .7 doesn't yet. The last step, such as .1 to 0, counts too
    // and so reaches the replay.
    const bool isUncovered = _alpha < before && _alpha <= kSeenThrough;
    const bool isSeen = isUncovered || hasSwung || _isSwinging;
    if ((isSeen || _alpha > before) && IsPressed()) HurryOn();
    if (isClosing || (!isSeen && !wasOpening)) return;

    const bool isThere = _alpha == 0 && !_isSwinging && !_isOpening;
    if (!isThere || !isReady) {
        std::ranges::copy_if(Input::touches(), std::back_inserter(isSeen ? _touches : _unseeing), HasBegun);
    }
    if (!isReady) {
        // The first of kKeys is Escape, the one key that is kept while nothing can be seen.
        std::ranges::copy_if(kKeys, std::back_inserter(_keys),
                             [isSeen](const char* key) { return Input::WentDown(key) && (isSeen || key == kKeys[0]); });
    }
    if (!isThere) return;
    // Sifted only now, because what lies under the finger is known once the screen is in place.
    std::erase_if(_touches, [this](const Touch& early) { return Touched<OnPurpose>(early); });
    std::ranges::copy_if(std::exchange(_unseeing, {}), std::back_inserter(_touches),
                         [this](const Touch& early) { return Touched<BackButton>(early); });
    // The list is emptied before the replay, so no touch is given twice.
    for (const Touch& early : std::exchange(_touches, {})) TouchAgain(early);
    if (!_keys.empty()) Start(PressAgain(std::exchange(_keys, {})));
}
