#include "multiplayer/world/prompts/EventPrompts.h"

#include "app/App.h"
#include "app/StateController.h"
#include "multiplayer/world/MPWorldController.h"
#include "multiplayer/world/MPWorldState.h"

void EventPrompts::SetUp(MPWorldState& world) { _world = &world; }
MPWorldController& EventPrompts::controller() const { return *_world->worldController(); }
MPWorldUI& EventPrompts::ui() const { return *_world->GetWorldUI(); }
bool EventPrompts::IsWorldOnTop() const {
    return App::states->currentState() == _world.get() && _world->showUIAfterDialogue;
}
bool EventPrompts::IsPlayerFree() const {
    return IsWorldOnTop() && _world->IsActiveAndNotTransitioning() && !_world->IsBusy() && _world->isInputActive &&
           ui().isTweenedIn && !ui().IsDialogueActive();
}
