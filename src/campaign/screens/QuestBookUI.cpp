/*
 * Fills the quest book from the player's progress. LateAwake finds the widgets that the other
 * methods use, so it has to run first. SetLabels picks the line of dialogue, and SetUp builds one
 * list with the active quests above the finished ones.
 */
#include "campaign/screens/QuestBookUI.h"

#include "content/QuestDefs.h"
#include "content/text/TextDefs.h"
#include "engine/templates/ComponentType.h"
#include "profile/PlayerDefs.h"
#include "ui/cells/QuestActiveCell.h"
#include "ui/cells/QuestCompleteCell.h"

REGISTER_COMPONENT(QuestBookUI);

// Also true if more quests are recorded as complete than are defined.
static bool AreAllDone() { return PlayerDefs::GetCompleteQuestCount() >= QuestDefs::Count(); }

void QuestBookUI::LateAwake() {
    UIBase::LateAwake();
    _questMenu = &Part<ScrollMenu>("QuestMenu");
    _mainMenu = &Part<MenuBase>("MenuBar/MainMenu");
    _dialogue = &Part<MenuDialogue>("MenuBar/Dialogue");
}

void QuestBookUI::AddEvents() { Listen(_mainMenu->BtnPressedEvent, &QuestBookUI::MainMenuBtnPressedHandler); }

void QuestBookUI::MainMenuBtnPressedHandler(int index) {
    if (index == 0) BackEvent();
}

void QuestBookUI::SetLabels() {
    UIBase::SetLabels();
    Part<Label>("Title/Label").SetText(TextDefs::PAUSE_MENU_BTN_QUESTS());
    _mainMenu->SetBtnTitle(0, TextDefs::PAUSE_MENU_BTN_BACK().value_or(""));
    // Being finished outranks having nothing to do: with 20 of 20 complete the first text shows,
    // with 5 of 20 and none active the last.
    const auto text = AreAllDone()                          ? TextDefs::QUEST_BOOK_DIAL_ALL_DONE()
                      : PlayerDefs::GetActiveQuestCount() > 0 ? TextDefs::QUEST_BOOK_DIAL()
                                                              : TextDefs::QUEST_BOOK_DIAL_NONE();
    _dialogue->SetText(text.value_or(""));
}

void QuestBookUI::SetUp() {
    _questMenu->SetUp(0, false, _kQuestMenuPaddingTop, _kQuestMenuPaddingBottom, _kQuestMenuCellGap, false);
    // Once everything is done the active heading goes too, instead of standing above an empty row.
    if (!AreAllDone()) CreateActiveQuestCells();
    CreateCompleteQuestCells();
}

void QuestBookUI::CreateActiveQuestCells() {
    _questMenu->AddHeaderCell(TextDefs::QUEST_BOOK_SCROLL_MENU_ACTIVE_HEADER().value_or(""));
    const int count = PlayerDefs::GetActiveQuestCount();
    // k counts from 1 while the quests count from 0. With three active quests k runs 3, 2, 1 and
    // fetches 2, 1, 0. With none it starts at 1, which is above count, and makes the empty row.
    for (int k = std::max(_kActiveQuestMenuCellMin, count); k > 0; --k) {
        _questMenu->AddNewCell<QuestActiveCell>("UI/Campaign/Menu/Cells/QuestActiveCell")
            .SetUp(k > count ? "" : PlayerDefs::GetActiveQuestForIndex(k - 1));
    }
}

void QuestBookUI::CreateCompleteQuestCells() {
    _questMenu->AddHeaderCell(TextDefs::QUEST_BOOK_SCROLL_MENU_COMPLETE_HEADER().value_or(""));
    const int count = PlayerDefs::GetCompleteQuestCount();
    for (int k = std::max(_kCompleteQuestMenuCellMin, count); k > 0; --k) {
        auto& cell = _questMenu->AddNewCell<QuestCompleteCell>("UI/Campaign/Menu/Cells/QuestCompleteCell");
        if (k > count) {
            cell.SetUp("", "");
        } else {
            cell.SetUp(PlayerDefs::GetCompleteQuestForIndex(k - 1),
                       PlayerDefs::GetCompleteQuestSolutionForIndex(k - 1));
        }
    }
}
