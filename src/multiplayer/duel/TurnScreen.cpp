#include "multiplayer/duel/TurnScreen.h"

#include "app/App.h"
#include "net/NetworkBattleAPI.h"
#include "net/NetworkController.h"

void TurnScreen::CreateUI(SceneObject& container) {
    PlainState::CreateUI(container);
    Transform& clock = UI::Instantiate("UI/Multiplayer/MPBattle/Timer", &ui()->object())->transform();
    // It stands in line with the screen's title, or where one would be.
    const SceneObject* title = ui()->object().Find("Ribbon");
    const Anchoring line = title ? title->transform().anchoring() : Anchoring{.anchoredPosition = {0, 464}};
    Anchoring place = clock.anchoring();
    place.anchorMin = line.anchorMin;
    place.anchorMax = line.anchorMax;
    place.anchoredPosition = {100, line.anchoredPosition.y + 8};
    clock.SetAnchoring(place);
    clock.SetLocalScale({.6f, .6f, 1});
}

void TurnScreen::AddEvents() { Listen(App::net->battle->TurnResultEvent, &TurnScreen::TurnResultHandler); }

// Who is still coming in leaves as soon as it is there.
void TurnScreen::TurnResultHandler() {
    if (IsActiveAndNotTransitioning()) LeaveForTurn();
}

void TurnScreen::TransitionInComplete() {
    PlainState::TransitionInComplete();
    if (!App::net->battle->turns.empty()) LeaveForTurn();
}
