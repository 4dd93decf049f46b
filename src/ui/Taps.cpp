/*
 * Answers questions about touches, keys and the current screen. PlayerTaps and IsOnTopScreen need
 * a screen with active input; the checks for keys and holding ignore it.
 */
#include "ui/Taps.h"

#include <algorithm>

#include "app/App.h"
#include "app/StateController.h"
#include "engine/input/Input.h"

static constexpr const char* kEnterKeys[] = {"Space", "Return", "Keypad Enter"};

bool PlayerPressesEnter() { return std::ranges::any_of(kEnterKeys, &Input::WentDown); }
bool PlayerHoldsEnter() { return std::ranges::any_of(kEnterKeys, &Input::IsKeyHeld); }

bool PlayerTaps() {
    const StateBase* screen = App::states->currentState();
    if (!screen || !screen->isInputActive) return false;
    // Only the first touch in the list counts, in the frame where it begins.
    return PlayerPressesEnter() || (!Input::touches().empty() && Input::touches().front().phase == Touch::Began);
}

bool PlayerHolds() { return !Input::touches().empty() || PlayerHoldsEnter(); }

bool IsOnTopScreen(const Component& component) {
    const StateBase* screen = App::states->currentState();
    if (!screen || !screen->isInputActive || !screen->ui()) return false;
    // Climbs through the parents until it meets the screen's own object or runs out, which gives
    // null and so false.
    const SceneObject* object = &component.object();
    while (object && object != &screen->ui()->object()) object = object->parent();
    return object;
}

Wait UntilSeen(const Component& component) {
    // The wait keeps a reference, so the component has to outlive it.
    return Until([&component] { return IsOnTopScreen(component); });
}
