/*
 * Shows a deck and the stored creatures as one long recycled list beneath a menu bar, with single
 * or multiple selection. New contents go through Show: the derived class collects them, the menu
 * takes them and a selection, and the rows and buttons are redrawn. Taps on cells come back as
 * events that refresh the buttons and the dialogue, while menu presses end in BackEvent or in one
 * of the derived class's actions. LateAwake must come first, because the other methods use its
 * references, and SetUp must precede whatever reads _info.
 */
#include "ui/screens/DeckEditorUI.h"

#include "content/KibboDefs.h"
#include "content/text/StorageReworkDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/resources/Resources.h"
#include "engine/ui/Image.h"
#include "engine/ui/RecyclingList.h"
#include "platform/Device.h"
#include "ui/Child.h"
#include "ui/HoldTouchHandler.h"
#include "ui/MenuBase.h"
#include "ui/MenuDialogue.h"
#include "ui/cells/DeckCell.h"

void DeckEditorUI::LateAwake() {
    _kibboSorting = &Part<KibboSorting>("SortFilter");
    // One object carries both components: the list lays out the rows and the menu keeps the
    // selection, so a change of contents has to reach both.
    _recyclableScrollRect = &Part<RecyclingList>("KibboMenu");
    _kibboMenu = &Part<RecyclingScrollMenu>("KibboMenu");
    _mainMenu = &Part<MenuBase>("MenuBar/MainMenu");
    _dialogue = &Part<MenuDialogue>("MenuBar/Dialogue");
}

void DeckEditorUI::AddEvents() {
    Listen(_mainMenu->BtnPressedEvent, &DeckEditorUI::MainMenuBtnPressedHandler);
    Listen(_kibboMenu->SelectedEvent, &DeckEditorUI::CellSelectedHandler);
    Listen(_kibboMenu->UnselectedEvent, &DeckEditorUI::CellUnselectedHandler);
    Listen(_kibboSorting->ClearFiltersCallback, &DeckEditorUI::SwitchToSingleSelectMode);
    Listen(Part<HoldTouchHandler>("KibboMenu").TouchHeldCallback, &DeckEditorUI::SwitchToMultiSelectMode);
}

void DeckEditorUI::SetLabels() {
    Part<Label>("Count/Title").SetText(TextDefs::KIBBO_STORAGE_EDIT_DECK_COUNTER_TITLE());
    _mainMenu->SetBtnTitle(_kStatsButtonIndex, ToText(TextDefs::KIBBO_STORAGE_EDIT_DECK_BTN_STATS()));
    _dialogue->SetText(ToText(TextDefs::KIBBO_STORAGE_EDIT_DECK_DIAL()));
}

void DeckEditorUI::SetUp(int deckIndex, std::shared_ptr<KibboListInfo> info, KibboSorting::MenuOption menu) {
    _deckIndex = deckIndex;
    _info = std::move(info);
    // The filters and _info must be in place before CollectKibboies, which hands the sorting to
    // Collect and reads the selection mode from _info.
    _kibboSorting->Setup(menu, {this, &DeckEditorUI::RefreshKibboCells}, {_mainMenu.get(), &MenuBase::SetInteractable});
    CollectKibboies();
    _recyclableScrollRect->SetUp(RowCount(), {this, &DeckEditorUI::SetCell});
    // A negative positionInList means that no position was remembered. The jump has to wait until
    // the list knows its row count.
    if (_info->positionInList >= 0) _recyclableScrollRect->JumpTo(_info->positionInList, _info->positionInRectList.y);
    ShowMode();
}

void DeckEditorUI::ShowMessage(const std::string& text) { _dialogue->TweenText(text); }

std::optional<std::string> DeckEditorUI::NameOf(int place) const {
    return KibboDefs::Name(owned().at(static_cast<std::size_t>(place))->id);
}

// --- the list --------------------------------------------------------------------------------------------------------

void DeckEditorUI::CollectKibboies() {
    // Replaces the contents as a whole, and does so first, because owned() reads from them. The
    // menu then accepts one selected creature, or any number in multi-select.
    _contents = Collect(*_kibboSorting);
    _kibboMenu->SetUp(IsMultiSelect() ? std::numeric_limits<int>::max() : 1, IsMultiSelect(), owned(), false);
    Part<Label>("Count/Label").SetText(_contents.count);
}

int DeckEditorUI::RowCount() const {
    // With 10 stored creatures this gives 6 + 1 + 10 = 17 rows: row 0 heads the deck, rows 1 to 5
    // are its places, row 6 heads the storage and rows 7 to 16 hold the stored ones.
    return _kKibboStorageHeaderIndex + 1 + static_cast<int>(_contents.stored.size());
}

// Takes the selection as records rather than places, since collecting anew may shift the places.
// The records can be selected only once the menu has the new list, and the buttons come last
// because they depend on the selection.
void DeckEditorUI::Show(const RecyclingScrollMenu::Data& selected) {
    CollectKibboies();
    _kibboMenu->SelectRecords(selected);
    _recyclableScrollRect->Refresh(RowCount());
    RefreshButtons();
}

void DeckEditorUI::SetCell(SceneObject& row, int index) {
    auto& cell = *row.Get<CellBase>();
    const bool isHeader = index == _kKibboDeckHeaderIndex || index == _kKibboStorageHeaderIndex;
    const Places& section = index < _kKibboStorageHeaderIndex ? _contents.deck : _contents.stored;
    const int first = index < _kKibboStorageHeaderIndex ? _kKibboDeckHeaderIndex + 1 : _kKibboStorageHeaderIndex + 1;
    const int line = index - first;
    if (isHeader || line >= std::ssize(section)) {
        // Rows are reused, so this cell may have stood for a creature before. The menu has to let
        // go of it before it becomes a header or an empty row.
        _kibboMenu->ForgetCell(cell);
        ShowKibbo(cell, -1);
        if (index == _kKibboDeckHeaderIndex)
            ShowHeader(cell,
                       Format(TextDefs::KIBBO_STORAGE_EDIT_DECK_HEADER_DECK(), DeckCell::IntToLetters(_deckIndex)));
        else if (isHeader) ShowHeader(cell, ToText(TextDefs::KIBBO_STORAGE_EDIT_DECK_HEADER_STORED()));
        return;
    }
    const int place = section[static_cast<std::size_t>(line)];
    ShowKibbo(cell, place);
    _kibboMenu->ShowCell(cell, place);
}

void DeckEditorUI::RememberPosition() {
    // Written to the shared record, from which SetUp of a later screen jumps back to the same row
    // and offset.
    _info->positionInList = _recyclableScrollRect->topRow();
    _info->positionInRectList = {0, _recyclableScrollRect->topRowOffset()};
}

// --- one creature or several -----------------------------------------------------------------------------------------

void DeckEditorUI::SwitchMode(bool isMultiSelect) {
    // The flag comes first because all the steps below read it. RefreshKibboCells drops the
    // selection, so each switch starts with nobody selected, even a switch to the mode that is
    // already on.
    _info->isMultiSelectEnabled = isMultiSelect;
    Device::Vibrate();
    ShowMode();
    RefreshKibboCells();
    DescribeSelection();
}

void DeckEditorUI::ShowIcon(const std::string& button, const std::string& icon) {
    FindChild<Image>(*_mainMenu, button + "/Face/Icon")->SetSprite(Resources::GetSprite("UI/Icons/" + icon));
}

void DeckEditorUI::ShowMode() {
    const bool isMultiSelect = IsMultiSelect();
    Part("BackdropSingle").SetActive(!isMultiSelect);
    Part("BackdropMulti").SetActive(isMultiSelect);
    // Multi-select has no statistics button, and the add button turns into the one for comparing.
    // MainMenuBtnPressedHandler makes the same distinction by mode.
    _mainMenu->SetBtnVisible(_kStatsButtonIndex, !isMultiSelect);
    _mainMenu->SetBtnTitle(_kAddButtonIndex, isMultiSelect ? StorageReworkDefs::KIBBO_COMPARE_BUTTON_TITLE()
                                                           : ToText(TextDefs::KIBBO_STORAGE_EDIT_DECK_BTN_WITHDRAW()));
    ShowIcon("Add", isMultiSelect ? "Compare" : "Plus");
    RefreshButtons();
}

// --- what is selected ------------------------------------------------------------------------------------------------

bool DeckEditorUI::AreAllInDeck(const Places& places) const {
    // True for an empty selection too, so callers that care must check for that themselves.
    return std::ranges::all_of(places, [this](int place) { return IsInDeck(place); });
}

void DeckEditorUI::RefreshButtons() {
    const Places& selected = Selected();
    const bool isAnySelected = !selected.empty(), areAllInDeck = AreAllInDeck(selected);
    const bool isNoneInDeck = std::ranges::none_of(selected, [this](int place) { return IsInDeck(place); });
    // Comparing takes exactly two creatures, wherever they are. Adding needs a selection entirely
    // outside the deck.
    _mainMenu->SetBtnEnabled(_kAddButtonIndex, IsMultiSelect() ? selected.size() == 2
                                                               : isAnySelected && isNoneInDeck && CanAdd(selected));
    // The button deposits creatures from the deck but releases stored ones, so a mixed selection
    // disables it: with one of each, both conditions are false.
    _mainMenu->SetBtnEnabled(_kRemoveReleaseButtonIndex,
                             isAnySelected && (areAllInDeck || isNoneInDeck) && CanRemove(selected));
    _mainMenu->SetBtnEnabled(_kStatsButtonIndex, selected.size() == 1);
    _mainMenu->SetBtnTitle(_kRemoveReleaseButtonIndex,
                           ToText(areAllInDeck ? TextDefs::KIBBO_STORAGE_EDIT_DECK_BTN_DEPOSIT()
                                               : TextDefs::KIBBO_STATS_BTN_RELEASE()));
    ShowIcon("Remove", areAllInDeck ? "Crate" : "Exit");
}

void DeckEditorUI::CellSelectedHandler(CellBase&, int) {
    RefreshButtons();
    DescribeSelection();
}

void DeckEditorUI::CellUnselectedHandler(CellBase&, int) {
    RefreshButtons();
    // In single mode the dialogue keeps its last text; in multi-select the count has changed and
    // must be told anew.
    if (IsMultiSelect()) DescribeSelection();
}

void DeckEditorUI::DescribeSelection() {
    const Places& selected = Selected();
    if (IsMultiSelect()) return ShowMessage(Format(StorageReworkDefs::KIBBO_SEVERAL_SELECTED(), selected.size()));
    if (selected.empty()) return ShowMessage(ToText(TextDefs::KIBBO_STORAGE_EDIT_DECK_DIAL()));
    ShowMessage(Format(AreAllInDeck(selected) ? TextDefs::KIBBO_STORAGE_EDIT_DECK_DIAL_PARTY_SELECTED()
                                              : TextDefs::KIBBO_STORAGE_EDIT_DECK_DIAL_STORED_SELECTED(),
                       NameOf(selected.back())));  // who was just tapped
}

// --- what the player does with it ------------------------------------------------------------------------------------

void DeckEditorUI::MainMenuBtnPressedHandler(int index) {
    // Going back works without a selection, so it is handled before the empty check.
    if (index == _kBackButtonIndex) return BackEvent();
    // A copy, because the actions below may change the selection that Selected() refers to.
    const Places selected = Selected();
    if (selected.empty()) return;
    if (index == _kRemoveReleaseButtonIndex) {
        // The first creature can speak for all, since RefreshButtons disables this button for a
        // mixed selection.
        if (IsInDeck(selected.front())) RemoveFromDeck(selected);
        else Release(selected);
    } else if (index == _kAddButtonIndex && !IsMultiSelect()) {
        AddToDeck(selected.front());
    } else {
        // Comparing and statistics are what remains here, and both store the scroll position
        // first. Compare relies on the add button being enabled for exactly two creatures.
        RememberPosition();
        if (index == _kAddButtonIndex) Compare(selected.at(0), selected.at(1));
        else ShowStats(selected.front());
    }
}
