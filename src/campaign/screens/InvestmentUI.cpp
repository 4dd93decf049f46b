/*
 * Shows the investments in a list and offers what the selected one allows. Selecting, unselecting
 * and a change in the selected cell all end in Refresh, which asks InvestmentDefs for the state
 * and sets the menu, the begin button and the dialogue from it. Button presses leave as events
 * with the investment's index, and the owner answers through ShowMessage, ShowCoins and
 * ShowCollected. LateAwake has to find the widgets before anything else runs.
 */
#include "campaign/screens/InvestmentUI.h"

#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Label.h"
#include "profile/InvestmentDefs.h"
#include "profile/PlayerDefs.h"
#include "ui/CurrencyBar.h"
#include "ui/MenuBase.h"
#include "ui/MenuDialogue.h"
#include "ui/cells/InvestmentCell.h"
#include "ui/lists/ScrollMenu.h"

REGISTER_COMPONENT(InvestmentUI);

static constexpr LocalizedText kTitle{"INVESTMENT_TITLE"};

void InvestmentUI::LateAwake() {
    _idleMenu = &Part<MenuBase>("MenuBar/IdleMenu");
    _resultMenu = &Part<MenuBase>("MenuBar/ResultMenu");
    _dialogue = &Part<MenuDialogue>("MenuBar/Dialogue");
    _coinBar = &Part<CoinBar>("MenuBar/CoinBar");
    _scrollMenu = &Part<ScrollMenu>("ScrollMenu");
}

void InvestmentUI::AddEvents() {
    Listen(_idleMenu->BtnPressedEvent, &InvestmentUI::IdleMenuBtnPressedHandler);
    Listen(_resultMenu->BtnPressedEvent, &InvestmentUI::ResultMenuBtnPressedHandler);
    Listen(_scrollMenu->SelectedEvent, &InvestmentUI::CellSelectedHandler);
    Listen(_scrollMenu->UnselectedEvent, &InvestmentUI::CellUnselectedHandler);
    Listen(_coinBar->GetMoreEvent, &InvestmentUI::GetMorePressedHandler);
}

void InvestmentUI::SetUp() {
    _idleMenu->SetBtnEnabled(0, false);
    // The idle menu is the one in view at the start; Refresh swaps them once a finished investment
    // is selected.
    _resultMenu->SetPositionOut();
    _coinValue = PlayerDefs::CoinCount();
    _coinBar->SetUp(_coinValue);
    _scrollMenu->SetUp(1, false, _kScrollMenuPaddingTop, _kScrollMenuPaddingBottom, _kScrollMenuCellGap, false);
    for (int index = 0; index < InvestmentDefs::kMaxInvestments; ++index) {
        auto& cell = _scrollMenu->AddNewCell<InvestmentCell>("UI/Campaign/Menu/Cells/InvestmentCell");
        // Added before the cell's own SetUp, so that a change reported from there is not missed.
        cell.CellStateChangedEvent.Add(this, &InvestmentUI::CellStateChangedHandler);
        cell.SetUp(index);
    }
}

void InvestmentUI::SetLabels() {
    Part<Label>("Ribbon/Label").SetText(kTitle());
    _idleMenu->SetBtnTitle(0, ToText(TextDefs::INVESTMENT_BTN_BEGIN()));
    _resultMenu->SetBtnTitle(0, ToText(TextDefs::INVESTMENT_BTN_COLLECT()));
    _dialogue->SetText(DialogueText());
}

// The index is -1 while nothing is selected, and callers have to reckon with that.
int InvestmentUI::selectedIndex() const { return _selectedCell ? _selectedCell->investmentIndex() : -1; }

std::string InvestmentUI::DialogueText() const {
    const int index = selectedIndex();
    switch (InvestmentDefs::GetInvestmentState(index)) {
        case eInvestmentState::RESULT_AVAILABLE: return ToText(TextDefs::INVESTMENT_SELECTED_RESULTS_DIAL());
        case eInvestmentState::PROGRESS: return ToText(TextDefs::INVESTMENT_SELECTED_IN_PROGRESS_DIAL());
        default:
            // Having no selection ends up in this branch too, and -1 must not reach the lookups of
            // deposit and return.
            if (index < 0) return ToText(TextDefs::INVESTMENT_DIAL());
            return Format(TextDefs::INVESTMENT_SELECTED_IDLE_DIAL(), InvestmentDefs::GetInvestmentDeposit(index),
                          InvestmentDefs::GetInvestmentReturn(index));
    }
}

// Without a selection an investment counts as idle, only that none can begin.
void InvestmentUI::Refresh() {
    const eInvestmentState state = InvestmentDefs::GetInvestmentState(selectedIndex());
    // The state alone is not enough here, because it also comes out as idle when no cell is
    // selected.
    _idleMenu->SetBtnEnabled(0, _selectedCell && state == eInvestmentState::IDLE);
    ShowMenu(state == eInvestmentState::RESULT_AVAILABLE ? _resultMenu : _idleMenu);
    _dialogue->TweenText(DialogueText());
}

void InvestmentUI::ShowMenu(Ref<MenuBase> menu) {
    // Whichever menu is not wanted is sent out, so the two never stay in view together.
    for (const auto& other : {_idleMenu, _resultMenu}) Start(other == menu ? other->TweenIn() : other->TweenOut());
}

void InvestmentUI::ShowMessage(const std::string& text) { _dialogue->TweenText(text); }

void InvestmentUI::ShowCoins(int count) {
    // Two running counts would both write _coinValue. The new one starts from the number on show:
    // if a count from 500 to 300 is stopped at 420 by a call with 600, it goes on from 420.
    _coinTween.Kill();
    _coinTween = To<int>(
        this, [this] { return _coinValue; }, [this](int value) { _coinBar->SetCount(_coinValue = value); }, count, 1);
}

void InvestmentUI::ShowCollected(int payout) {
    // Unselecting can come back through CellUnselectedHandler to Refresh, which writes a dialogue
    // of its own, so the message about the payout has to be last.
    _scrollMenu->SetAllCellsUnselected();
    ShowCoins(PlayerDefs::CoinCount());
    ShowMessage(Format(TextDefs::INVESTMENT_COLLECTED_DIAL(), payout));
}

void InvestmentUI::CellSelectedHandler(CellBase& cell, int) {
    _selectedCell = &static_cast<InvestmentCell&>(cell);
    Refresh();
}

void InvestmentUI::CellUnselectedHandler(CellBase&, int) {
    _selectedCell = nullptr;
    Refresh();
}

void InvestmentUI::CellStateChangedHandler(InvestmentCell& cell) {
    // A cell can change its state while another is selected, and that must not disturb the menu
    // and dialogue on show.
    if (_selectedCell == &cell) Refresh();
}

void InvestmentUI::IdleMenuBtnPressedHandler(int index) {
    // The test for a selection keeps -1 from being sent out as an index;
    // ResultMenuBtnPressedHandler does the same.
    if (index == 0 && _selectedCell) BeginEvent(selectedIndex());
    if (index == 1) BackEvent();
}

void InvestmentUI::ResultMenuBtnPressedHandler(int index) {
    if (index == 0 && _selectedCell) ResultsEvent(selectedIndex());
    if (index == 1) BackEvent();
}
