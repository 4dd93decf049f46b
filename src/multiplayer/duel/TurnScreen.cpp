#include "multiplayer/duel/TurnScreen.h"

#include "app/App.h"
#include "app/MPSharedStateInfo.h"
#include "net/NetworkBattleAPI.h"
#include "net/NetworkController.h"

void TurnScreen::CreateUI(SceneObject& container) {
    PlainState::CreateUI(container);
    Transform& clock = UI::Instantiate("UI/Multiplayer/MPBattle/Timer", &ui()->object())->transform();
    clock.SetAnchoredPosition({100, -72});
    clock.SetLocalScale({.6f, .6f, 1});
}

void TurnScreen::AddEvents() { Listen(App::net->battle->TurnResultEvent, &TurnScreen::TurnResultHandler); }

// Who is still coming in leaves as soon as it is there.
void TurnScreen::TurnResultHandler() {
    if (IsActiveAndNotTransitioning()) LeaveForTurn();
}

void TurnScreen::TransitionInComplete() {
    PlainState::TransitionInComplete();
    const auto& battle = MPSharedStateInfo::battleInfo;
    if (battle && battle->isTurnWaiting) LeaveForTurn();
}
