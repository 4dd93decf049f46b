/*
 * Shows the vendor's offer and plays the answer to a purchase. Button presses are turned into
 * events, and the listener decides whether the purchase succeeds before it starts Buy with the
 * result. LateAwake has to find the parts first, since both AddEvents and SetUp use them.
 */
#include "campaign/tournament/TournamentDirtyZorvUI.h"

#include "app/Sounds.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "profile/PlayerDefs.h"

REGISTER_COMPONENT(TournamentDirtyZorvUI);

static constexpr float kReadDelay = 2.5f;

void TournamentDirtyZorvUI::LateAwake() {
    UIBase::LateAwake();
    _mainMenu = &Part<MenuBase>("MenuBar/MainMenu");
    _dialogue = &Part<MenuDialogue>("MenuBar/Dialogue");
    _coinBar = &Part<CoinBar>("MenuBar/MainMenu/CoinBar");
}

void TournamentDirtyZorvUI::AddEvents() {
    Listen(_mainMenu->BtnPressedEvent, &TournamentDirtyZorvUI::MainMenuBtnPressedHandler);
    Listen(_coinBar->GetMoreEvent, &TournamentDirtyZorvUI::GetCoinsPressedHandler);
}

void TournamentDirtyZorvUI::MainMenuBtnPressedHandler(int index) {
    if (index == 0) BuyEvent();
    if (index == 1) BackEvent();
}

void TournamentDirtyZorvUI::GetCoinsPressedHandler() {
    PlayButtonSound();
    GetCoinsEvent();
}

// The cost is stored before the labels are set, because the dialogue and the price are both made
// from it; until then it is 0.
void TournamentDirtyZorvUI::SetUp(int cost) {
    _currentCost = cost;
    SetLabels();
    _coinBar->SetUp(PlayerDefs::CoinCount());
}

void TournamentDirtyZorvUI::SetLabels() {
    UIBase::SetLabels();
    _mainMenu->SetBtnTitle(0, TextDefs::TOURNAMENT_DIRTY_ZORV_BTN_BUY().value_or(""));
    _dialogue->SetText(Format(TextDefs::TOURNAMENT_DIRTY_ZORV_DIAL(), _currentCost));
    Part<Label>("PriceImg/Price").SetText(std::to_string(_currentCost));
}

// A refusal ends without BuyCompleteEvent, so the screen stays open with its menu. After a success
// the menu slides out while the first line is already being written, as its tween is started but
// not awaited. The two lines follow one another, and the event is sent only after the second, so
// the listener can't close the screen in the middle of the farewell.
Steps TournamentDirtyZorvUI::Buy(bool success) {
    if (!success) {
        _dialogue->TweenText(TextDefs::TOURNAMENT_DIRTY_ZORV_DIAL_FAILED().value_or(""));
        co_return;
    }
    _mainMenu->Start(_mainMenu->TweenOut());
    co_await _dialogue->TweenTextCo(TextDefs::TOURNAMENT_DIRTY_ZORV_DIAL_SUCCESS_1().value_or(""), kReadDelay, true);
    co_await _dialogue->TweenTextCo(TextDefs::TOURNAMENT_DIRTY_ZORV_DIAL_SUCCESS_2().value_or(""), kReadDelay, true);
    BuyCompleteEvent();
}
