/*
 * Lists weekly and daily challenges, tells the state of the chosen one and lets it be claimed.
 * SetUp prepares an empty list with a loading line; each SetScrollMenu then rebuilds all cells and
 * restarts the wait for the earliest end, which raises ExpiredEvent. Selecting a cell sets the
 * dialogue and the claim button, and pressing that raises ClaimEvent with the cell's id.
 * SetClaiming locks the screen until DisplayClaimError frees it.
 */
#include "multiplayer/shops/MPChallengeUI.h"

#include "app/App.h"
#include "app/ServerTimeController.h"
#include "app/Spinner.h"
#include "content/text/MPTextDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "multiplayer/shops/MPChallengeCell.h"
#include "ui/MenuBase.h"
#include "ui/MenuDialogue.h"
#include "ui/lists/ScrollMenu.h"

REGISTER_COMPONENT(MPChallengeUI);

// The other methods use these parts unchecked, so this has to run before them, and the paths must
// match the names in the scene.
void MPChallengeUI::LateAwake() {
    _scrollMenu = &Part<ScrollMenu>("ChallengeMenu");
    _mainMenu = &Part<MenuBase>("MenuBar/MainMenu");
    _dialogue = &Part<MenuDialogue>("MenuBar/Dialogue");
    _waitingWheel = &Part("WaitingWheel");
}

void MPChallengeUI::AddEvents() {
    _scrollMenu->SelectedEvent.Add(this, &MPChallengeUI::ScrollCellSelectedHandler);
    _mainMenu->BtnPressedEvent.Add(this, &MPChallengeUI::MainMenuBtnPressedHandler);
}

void MPChallengeUI::SetLabels() {
    Part<Label>("Title/Label").SetText(TextDefs::PAUSE_MENU_BTN_CHALLENGES());
    _mainMenu->SetBtnTitle(0, ToText(MPTextDefs::MP_CHALLENGE_CLAIM_BTN()));
}

void MPChallengeUI::ManualUpdate(float deltaTime) { Spin(*_waitingWheel, deltaTime); }

void MPChallengeUI::SetUp() {
    _scrollMenu->SetUp(1, false, _kScrollMenuPaddingTop, _kScrollMenuPaddingBottom, _kScrollMenuCellGap, false);
    _mainMenu->SetBtnEnabled(0, false);
    _dialogue->SetText(ToText(MPTextDefs::MP_CHALLENGE_LOADING_DIALOGUE()));
}

void MPChallengeUI::SetScrollMenu(const std::vector<MPChallengeData>& challenges) {
    // Forgotten before the cells are removed, so the claim button can't reach a cell of the old
    // list.
    _selectedCell = nullptr;
    _mainMenu->SetBtnEnabled(0, false);
    _scrollMenu->RemoveAllCells(true);
    _waitingWheel->SetActive(challenges.empty());
    AddCells(challenges, false, MPTextDefs::MP_WEEKLY_CHALLANGE_HEADER);
    AddCells(challenges, true, MPTextDefs::MP_DAILY_CHALLANGE_HEADER);
    _dialogue->TweenText(ToText(MPTextDefs::MP_CHALLENGE_DEFAULT_DIALOGUE()));
    // Ends the wait for the former list; otherwise each reload would leave one more running, and
    // each would raise ExpiredEvent.
    _waiting.Stop();
    // Only the earliest end matters, since the reload brings a new list with a new wait: of ends
    // at 500 and 900, it waits for 500. An empty list starts none.
    const auto first = std::ranges::min_element(challenges, {}, [](const auto& each) { return each.endTime.seconds; });
    if (first != challenges.end()) _waiting = Start(AwaitEnd(first->endTime.seconds));
}

// The server's midnight may come a moment after the game's.
Steps MPChallengeUI::AwaitEnd(double time) {
    // Keeps a floor under the time between reloads. If the server still sends a challenge that
    // ended at 500 when it is 600, the condition below holds at once, and without this pause the
    // requests would follow each other without a break.
    co_await RealSeconds(2);
    // For an end at 500 this goes on once the server's time is past 501.
    co_await Until([time] { return App::serverTime->now() > time + 1; });
    ExpiredEvent();
}

void MPChallengeUI::AddCells(const std::vector<MPChallengeData>& challenges, bool isDaily,
                             const LocalizedText& header) {
    // A kind without challenges gets no header either.
    if (std::ranges::find(challenges, isDaily, &MPChallengeData::isDaily) == challenges.end()) return;
    _scrollMenu->AddHeaderCell(ToText(header()));
    for (const MPChallengeData& challenge : challenges)
        if (challenge.isDaily == isDaily)
            _scrollMenu->AddNewCell<MPChallengeCell>("UI/Multiplayer/Menu/Cells/MPChallengeCell").SetUp(challenge);
}

void MPChallengeUI::ScrollCellSelectedHandler(CellBase& cell, int) {
    // A cell of another type, such as a header, gives null; the line and button then stay as they
    // are, and a press on the button claims nothing.
    _selectedCell = dynamic_cast<MPChallengeCell*>(&cell);
    if (!_selectedCell) return;
    const bool isClaimable = _selectedCell->IsClaimable();
    // Cooling down is asked first, so it decides the line whatever isClaimable says.
    const LocalizedText line = _selectedCell->IsCoolingDown() ? MPTextDefs::MP_CHALLENGE_COOLING_DOWN_DIALOGUE
                               : isClaimable                  ? MPTextDefs::MP_CHALLENGE_CLAIMABLE_DIALOGUE
                                                              : MPTextDefs::MP_CHALLENGE_IN_PROGRESS_DIALOGUE;
    _dialogue->TweenText(ToText(line()));
    _mainMenu->SetBtnEnabled(0, isClaimable);
}

void MPChallengeUI::MainMenuBtnPressedHandler(int index) {
    if (index == 0 && _selectedCell) ClaimEvent(_selectedCell->id());
    if (index == 1) BackEvent();
}

// ---- How it goes

void MPChallengeUI::DisplayGetError() { _dialogue->TweenText(ToText(MPTextDefs::MP_CHALLENGE_GET_ERROR())); }

// Also stops the list, so the selection can't change while the answer is due. DisplayClaimError
// takes back each of these three settings.
void MPChallengeUI::SetClaiming() {
    _mainMenu->SetBtnEnabled(0, false);
    _scrollMenu->SetInteractable(false);
    _waitingWheel->SetActive(true);
}

void MPChallengeUI::DisplayClaimError(const LocalizedText& why) {
    _mainMenu->SetBtnEnabled(0, true);
    _scrollMenu->SetInteractable(true);
    _waitingWheel->SetActive(false);
    _dialogue->TweenText(ToText(why()));
}
