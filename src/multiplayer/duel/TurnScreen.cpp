#include "multiplayer/duel/TurnScreen.h"

#include "app/App.h"
#include "net/NetworkBattleAPI.h"
#include "net/NetworkController.h"

void TurnScreen::Activate(SceneObject& container, Transition transInInfo) {
    _isTurnOver = false;
    PlainState::Activate(container, std::move(transInInfo));
}

void TurnScreen::AddEvents() { App::net->battle->TurnResultEvent.Add(this, &TurnScreen::TurnResultHandler); }
void TurnScreen::RemoveEvents() { App::net->battle->TurnResultEvent.Remove(this, &TurnScreen::TurnResultHandler); }

// Who is still coming in leaves as soon as it is there.
void TurnScreen::TurnResultHandler() {
    _isTurnOver = true;
    if (IsActiveAndNotTransitioning()) LeaveForTurn();
}

void TurnScreen::TransitionInComplete() {
    PlainState::TransitionInComplete();
    if (_isTurnOver) LeaveForTurn();
}
