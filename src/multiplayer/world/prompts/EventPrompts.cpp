/*
 * Gives the prompts of all events their common access to the world's screen, controller and UI,
 * and two tests of whether the player can be spoken to. SetUp must come before the tests and ui(),
 * which use what it stores.
 */
#include "multiplayer/world/prompts/EventPrompts.h"

#include "app/App.h"
#include "app/StateController.h"
#include "multiplayer/world/MPWorldController.h"
#include "multiplayer/world/MPWorldState.h"

void EventPrompts::SetUp(MPWorldState& world) {
    _world = &world;
    _ui = world.GetWorldUI();
}
// Before SetUp there is no screen, so the component stands in for it.
Object& EventPrompts::patience() { return _world ? _world->patience() : *this; }
MPWorldController& EventPrompts::controller() const { return *object().Get<MPWorldController>(); }
MPWorldUI& EventPrompts::ui() const { return *_ui; }

bool EventPrompts::IsWorldOnTop() const {
    return App::states->currentState() == _world.get() && _world->showUIAfterDialogue;
}
// Stricter than IsWorldOnTop: a transition, a busy world, blocked input, a UI not yet tweened in
// or a dialogue each make it false.
bool EventPrompts::IsPlayerFree() const {
    return IsWorldOnTop() && _world->IsActiveAndNotTransitioning() && !_world->IsBusy() && _world->isInputActive &&
           ui().isTweenedIn && !ui().IsDialogueActive();
}
