/*
 * Shows the list of training camps and, for the selected one, the menu and the text that suit its
 * state. Selecting, unselecting or a change in the selected cell leads to Refresh, which asks
 * BootcampDefs for the state anew and keeps no copy of it. The menus' buttons leave as events with
 * the number of the camp. LateAwake has to find the widgets before the other methods can use them.
 */
#include "campaign/storage/StorageBootcampUI.h"

#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Label.h"
#include "ui/Child.h"
#include "ui/KeyChoices.h"
#include "ui/MenuBase.h"
#include "ui/MenuDialogue.h"
#include "ui/cells/BootcampCell.h"
#include "ui/lists/ScrollMenu.h"

REGISTER_COMPONENT(StorageBootcampUI);

static constexpr LocalizedText kTitle{"KIBBO_STORAGE_BOOTCAMP_TITLE"};

void StorageBootcampUI::LateAwake() {
    _idleMenu = &Part<MenuBase>("MenuBar/IdleMenu");
    _inProgressMenu = &Part<MenuBase>("MenuBar/InProgressMenu");
    _resultMenu = &Part<MenuBase>("MenuBar/ResultMenu");
    _dialogue = &Part<MenuDialogue>("MenuBar/Dialogue");
    _scrollMenu = &Part<ScrollMenu>("ScrollMenu");
}

void StorageBootcampUI::AddEvents() {
    Listen(_idleMenu->BtnPressedEvent, &StorageBootcampUI::IdleMenuBtnPressedHandler);
    Listen(_inProgressMenu->BtnPressedEvent, &StorageBootcampUI::InProgressMenuBtnPressedHandler);
    Listen(_resultMenu->BtnPressedEvent, &StorageBootcampUI::ResultMenuBtnPressedHandler);
    Listen(_scrollMenu->SelectedEvent, &StorageBootcampUI::CellSelectedHandler);
    Listen(_scrollMenu->UnselectedEvent, &StorageBootcampUI::CellUnselectedHandler);
}

void StorageBootcampUI::SetUp(int startingBootcampIndex) {
    // Nothing is selected yet, so there is no camp to begin or edit. The idle menu is the one that
    // stays on screen at first, while the other two start outside.
    for (int button : {0, 1}) _idleMenu->SetBtnEnabled(button, false);
    _inProgressMenu->SetPositionOut();
    _resultMenu->SetPositionOut();
    _scrollMenu->SetUp(1, false, _kScrollMenuPaddingTop, _kScrollMenuPaddingBottom, _kScrollMenuCellGap, false);
    for (int index = 0; index < BootcampDefs::BootcampCount(); ++index) {
        auto& cell = _scrollMenu->AddNewCell<BootcampCell>("UI/Campaign/Menu/Cells/BootcampCell");
        cell.CellStateChangedEvent.Add(this, &StorageBootcampUI::CellStateChangedHandler);
        // Gives the cell its number. It has to precede the selection below, because Refresh asks
        // the selected cell for it.
        cell.SetUp(index);
        // A number that fits no cell leaves the list without a selection.
        if (index == startingBootcampIndex) _scrollMenu->TrySetCellSelected(&cell);
    }
}

void StorageBootcampUI::SetLabels() {
    Part<Label>("Ribbon/Label").SetText(kTitle());
    _idleMenu->SetBtnTitle(0, ToText(TextDefs::KIBBO_STORAGE_BOOTCAMP_BTN_BEGIN()));
    _idleMenu->SetBtnTitle(1, ToText(TextDefs::KIBBO_STORAGE_BOOTCAMP_BTN_EDIT()));
    _inProgressMenu->SetBtnTitle(0, ToText(TextDefs::KIBBO_STORAGE_BOOTCAMP_BTN_EXPEDITE()));
    _resultMenu->SetBtnTitle(0, ToText(TextDefs::KIBBO_STORAGE_BOOTCAMP_BTN_RESULTS()));
    _dialogue->SetText(DialogueText());
}

// -1 stands for no selection; DialogueText and Refresh pass it on to BootcampDefs as it is.
int StorageBootcampUI::selectedBootcampIndex() const { return _selectedCell ? _selectedCell->bootcampIndex() : -1; }

std::string StorageBootcampUI::DialogueText() const {
    const int index = selectedBootcampIndex();
    switch (BootcampDefs::GetBootcampState(index)) {
        case eBootcampState::RESULT_AVAILABLE: return ToText(TextDefs::KIBBO_STORAGE_BOOTCAMP_DIAL_SELECTED_RESULTS());
        case eBootcampState::PROGRESS: return ToText(TextDefs::KIBBO_STORAGE_BOOTCAMP_DIAL_SELECTED_IN_PROGRESS());
        default:
            // Reached for idle camps as well as for no selection at all, and only this check tells
            // them apart. The text for -1 is the general one, without a level.
            if (index < 0) return ToText(TextDefs::KIBBO_STORAGE_BOOTCAMP_DIAL());
            return Format(TextDefs::KIBBO_STORAGE_BOOTCAMP_DIAL_SELECTED_IDLE(), BootcampDefs::GetBootcampLevel(index));
    }
}

// Without a selection a camp counts as idle, only that nobody can go there.
void StorageBootcampUI::Refresh() {
    const eBootcampState state = BootcampDefs::GetBootcampState(selectedBootcampIndex());
    // Both conditions are needed, since the state alone would also allow the buttons when nothing
    // is selected. Button 2, the way back, isn't touched and works without a selection, too.
    for (int button : {0, 1}) _idleMenu->SetBtnEnabled(button, _selectedCell && state == eBootcampState::IDLE);
    const bool isEmpty = BootcampDefs::GetKibboiesForBootcamp(selectedBootcampIndex()).empty();
    FindChild<NoFirstChoice>(*_idleMenu, "Begin")->SetEnabled(isEmpty);  // somebody has to go there first
    // Whatever is neither finished nor in progress falls to the idle menu, so one menu is always
    // chosen.
    const Ref<MenuBase> menu = state == eBootcampState::RESULT_AVAILABLE ? _resultMenu
                               : state == eBootcampState::PROGRESS       ? _inProgressMenu
                                                                         : _idleMenu;
    for (const auto& other : {_idleMenu, _inProgressMenu, _resultMenu}) {
        // The menus move at the same time, as none is waited for. The two that don't fit are sent
        // out on each refresh, whichever was shown before.
        Start(other == menu ? other->TweenIn() : other->TweenOut());
    }
    _dialogue->TweenText(DialogueText());
}

// The message stays until the next text replaces it, for example when Refresh runs after another
// selection.
void StorageBootcampUI::ShowMessage(const std::string& text) { _dialogue->TweenText(text); }

void StorageBootcampUI::CellSelectedHandler(CellBase& cell, int) {
    // The cast holds because SetUp puts nothing but BootcampCells into this list.
    _selectedCell = &static_cast<BootcampCell&>(cell);
    Refresh();
}

void StorageBootcampUI::CellUnselectedHandler(CellBase&, int) {
    // Has to be cleared before Refresh, which would otherwise still show the menu of the old camp.
    _selectedCell = nullptr;
    Refresh();
}

void StorageBootcampUI::CellStateChangedHandler(BootcampCell& cell) {
    // Other cells can change their state, too, but the menu and the text belong to the selected
    // one.
    if (_selectedCell == &cell) Refresh();
}

void StorageBootcampUI::IdleMenuBtnPressedHandler(int index) {
    // The check for a selection keeps -1 from reaching the listeners, who use the number without
    // looking at it. The way back needs none.
    if (index == 0 && _selectedCell) BeginEvent(selectedBootcampIndex());
    if (index == 1 && _selectedCell) EditEvent(selectedBootcampIndex());
    if (index == 2) BackEvent();
}

void StorageBootcampUI::InProgressMenuBtnPressedHandler(int index) {
    if (index == 0 && _selectedCell) ExpediteEvent(selectedBootcampIndex());
    // This menu has a single action, so the way back is button 1 here and not 2 as in the idle
    // menu.
    if (index == 1) BackEvent();
}

void StorageBootcampUI::ResultMenuBtnPressedHandler(int index) {
    // Results are only asked for here; StorageBootcampState checks the camp's state again before
    // it opens them.
    if (index == 0 && _selectedCell) ResultsEvent(selectedBootcampIndex());
    if (index == 1) BackEvent();
}
