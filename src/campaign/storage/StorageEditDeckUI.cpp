#include "campaign/storage/StorageEditDeckUI.h"

#include "app/SharedStatInfo.h"
#include "content/KibboDefs.h"
#include "content/text/StorageReworkDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/resources/Resources.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Image.h"
#include "engine/ui/RecyclingList.h"
#include "platform/Device.h"
#include "profile/PlayerDefs.h"
#include "profile/SaveDataController.h"
#include "ui/Child.h"
#include "ui/HoldTouchHandler.h"
#include "ui/MenuBase.h"
#include "ui/MenuDialogue.h"
#include "ui/cells/DeckCell.h"
#include "ui/cells/KibboCell.h"
#include "ui/filter/KibboSorting.h"
#include "ui/lists/RecyclingScrollMenu.h"

REGISTER_COMPONENT(StorageEditDeckUI);

void StorageEditDeckUI::LateAwake() {
    _kibboSorting = &Part<KibboSorting>("SortFilter");
    _recyclableScrollRect = &Part<RecyclingList>("KibboMenu");
    _kibboMenu = &Part<RecyclingScrollMenu>("KibboMenu");
    _mainMenu = &Part<MenuBase>("MenuBar/MainMenu");
    _dialogue = &Part<MenuDialogue>("MenuBar/Dialogue");
}

void StorageEditDeckUI::AddEvents() {
    _mainMenu->BtnPressedEvent.Add(this, &StorageEditDeckUI::MainMenuBtnPressedHandler);
    _kibboMenu->SelectedEvent.Add(this, &StorageEditDeckUI::CellSelectedHandler);
    _kibboMenu->UnselectedEvent.Add(this, &StorageEditDeckUI::CellUnselectedHandler);
    _kibboSorting->ClearFiltersCallback.Add(this, &StorageEditDeckUI::SwitchToSingleSelectMode);
    Part<HoldTouchHandler>("KibboMenu").TouchHeldCallback.Add(this, &StorageEditDeckUI::SwitchToMultiSelectMode);
    Part<MenuBase>("Jumps").BtnPressedEvent.Add(this, &StorageEditDeckUI::JumpPressedHandler);
}

void StorageEditDeckUI::SetLabels() {
    Part<Label>("Count/Title").SetText(TextDefs::KIBBO_STORAGE_EDIT_DECK_COUNTER_TITLE());
    _mainMenu->SetBtnTitle(_kStatsButtonIndex, ToText(TextDefs::KIBBO_STORAGE_EDIT_DECK_BTN_STATS()));
    _dialogue->SetText(ToText(TextDefs::KIBBO_STORAGE_EDIT_DECK_DIAL()));
}

void StorageEditDeckUI::SetUp(int deckIndex) {
    _deckIndex = deckIndex;
    _kibboSorting->Setup(KibboSorting::MenuOption::SP_Storage, {this, &StorageEditDeckUI::RefreshKibboCells},
                         {_mainMenu.get(), &MenuBase::SetInteractable});
    CollectKibboies();
    _recyclableScrollRect->SetUp(RowCount(), {this, &StorageEditDeckUI::SetCell});
    const StorageDecksInfo& info = *SharedStatInfo::storageDecksInfo;
    if (info.positionInList >= 0) _recyclableScrollRect->JumpTo(info.positionInList, info.positionInRectList.y);
    ShowMode();
}

// --- the list --------------------------------------------------------------------------------------------------------

void StorageEditDeckUI::CollectKibboies() {
    _owned = PlayerDefs::GetAllPlayerKibboies();
    _deck = PlayerDefs::GetKibboiesForDeck(_deckIndex);
    _indices.clear();
    KibboList stored;
    for (const Kibbo& kibboData : _owned) {
        _indices.emplace(kibboData.get(), static_cast<int>(_indices.size()));
        if (!IsInDeck(kibboData)) stored.push_back(kibboData);
    }
    _stored = _kibboSorting->GetSPKibbosFromSortsAndFilters(stored);
    _kibboMenu->SetUp(IsMultiSelect() ? std::numeric_limits<int>::max() : 1, IsMultiSelect(),
                      {_owned.begin(), _owned.end()}, false);
    Part<Label>("Count/Label").SetText(std::to_string(PlayerDefs::PlayerStorageCount()) + "/" +
                                       std::to_string(SaveDataController::Get().player.maxKibboInStorage));
}

int StorageEditDeckUI::RowCount() const { return _kKibboStorageHeaderIndex + 1 + static_cast<int>(_stored.size()); }

void StorageEditDeckUI::RefreshKibboCells() {
    CollectKibboies();
    _recyclableScrollRect->Refresh(RowCount());
    RefreshButtons();
}

void StorageEditDeckUI::SetCell(SceneObject& row, int index) {
    auto& cell = *row.Get<KibboCell>();
    const bool isHeader = index == _kKibboDeckHeaderIndex || index == _kKibboStorageHeaderIndex;
    const KibboList& section = index < _kKibboStorageHeaderIndex ? _deck : _stored;
    const int first = index < _kKibboStorageHeaderIndex ? _kKibboDeckHeaderIndex + 1 : _kKibboStorageHeaderIndex + 1;
    const auto place = static_cast<std::size_t>(index - first);
    if (isHeader || place >= section.size()) {
        _kibboMenu->ForgetCell(cell);
        cell.SetUp(nullptr);
        if (index == _kKibboDeckHeaderIndex) {
            cell.SetupHeaderCell(
                Format(TextDefs::KIBBO_STORAGE_EDIT_DECK_HEADER_DECK(), DeckCell::IntToLetters(_deckIndex)));
        } else if (isHeader) {
            cell.SetupHeaderCell(ToText(TextDefs::KIBBO_STORAGE_EDIT_DECK_HEADER_STORED()));
        }
        return;
    }
    const Kibbo& kibboData = section[place];
    const int id = _indices.at(kibboData.get());
    const bool isOut = PlayerDefs::IsKibboInParty(kibboData.get());
    cell.SetUp(kibboData, {.tag = isOut ? eKibboCellTagType::OUT : eKibboCellTagType::NONE}, false, std::to_string(id));
    _kibboMenu->ShowCell(cell, id);
}

void StorageEditDeckUI::JumpPressedHandler(int index) {
    if (index == 0) _kibboMenu->SnapToTop();
    else _kibboMenu->SnapToBottom();
}

void StorageEditDeckUI::RememberPosition() {
    StorageDecksInfo& info = *SharedStatInfo::storageDecksInfo;
    info.positionInList = _recyclableScrollRect->topRow();
    info.positionInRectList = {0, _recyclableScrollRect->topRowOffset()};
}

// --- one creature or several -----------------------------------------------------------------------------------------

bool StorageEditDeckUI::IsMultiSelect() const { return SharedStatInfo::storageDecksInfo->isMultiSelectEnabled; }

void StorageEditDeckUI::SwitchMode(bool isMultiSelect) {
    SharedStatInfo::storageDecksInfo->isMultiSelectEnabled = isMultiSelect;
    Device::Vibrate();
    ShowMode();
    RefreshKibboCells();
}

void StorageEditDeckUI::ShowIcon(const std::string& button, const std::string& icon) {
    FindChild<Image>(*_mainMenu, button + "/Face/Icon")->SetSprite(Resources::GetSprite("UI/Icons/" + icon));
}

void StorageEditDeckUI::ShowMode() {
    const bool isMultiSelect = IsMultiSelect();
    Part("BackdropSingle").SetActive(!isMultiSelect);
    Part("BackdropMulti").SetActive(isMultiSelect);
    _mainMenu->SetBtnVisible(_kStatsButtonIndex, !isMultiSelect);
    _mainMenu->SetBtnTitle(_kAddButtonIndex, isMultiSelect ? StorageReworkDefs::KIBBO_COMPARE_BUTTON_TITLE()
                                                           : ToText(TextDefs::KIBBO_STORAGE_EDIT_DECK_BTN_WITHDRAW()));
    ShowIcon("Add", isMultiSelect ? "Compare" : "Plus");
    RefreshButtons();
}

// --- what is selected ------------------------------------------------------------------------------------------------

bool StorageEditDeckUI::IsInDeck(const Kibbo& kibboData) const {
    return std::ranges::find(_deck, kibboData) != _deck.end();
}

KibboList StorageEditDeckUI::Selected() const {
    KibboList selected;
    for (const int index : _kibboMenu->selectedCellIndices())
        selected.push_back(_owned[static_cast<std::size_t>(index)]);
    return selected;
}

void StorageEditDeckUI::RefreshButtons() {
    const KibboList selected = Selected();
    const auto inDeck = std::ranges::count_if(selected, [this](const Kibbo& kibboData) { return IsInDeck(kibboData); });
    const bool isAnySelected = !selected.empty(), areAllInDeck = inDeck == std::ssize(selected);
    _mainMenu->SetBtnEnabled(_kAddButtonIndex, IsMultiSelect() ? selected.size() == 2 : isAnySelected && inDeck == 0);
    _mainMenu->SetBtnEnabled(_kRemoveReleaseButtonIndex, isAnySelected && (areAllInDeck || inDeck == 0));
    _mainMenu->SetBtnEnabled(_kStatsButtonIndex, selected.size() == 1);
    _mainMenu->SetBtnTitle(_kRemoveReleaseButtonIndex,
                           ToText(areAllInDeck ? TextDefs::KIBBO_STORAGE_EDIT_DECK_BTN_DEPOSIT()
                                               : TextDefs::KIBBO_STATS_BTN_RELEASE()));
    ShowIcon("Remove", areAllInDeck ? "Crate" : "Exit");
}

void StorageEditDeckUI::CellSelectedHandler(CellBase&, int) {
    RefreshButtons();
    const KibboList selected = Selected();
    const bool areAllInDeck =
        std::ranges::all_of(selected, [this](const Kibbo& kibboData) { return IsInDeck(kibboData); });
    _dialogue->TweenText(Format(areAllInDeck ? TextDefs::KIBBO_STORAGE_EDIT_DECK_DIAL_PARTY_SELECTED()
                                             : TextDefs::KIBBO_STORAGE_EDIT_DECK_DIAL_STORED_SELECTED(),
                                KibboDefs::Name(selected.front()->id)));
}

// --- what the player does with it ------------------------------------------------------------------------------------

void StorageEditDeckUI::MainMenuBtnPressedHandler(int index) {
    if (index == _kBackButtonIndex) return BackEvent();
    const KibboList selected = Selected();
    if (selected.empty()) return;
    if (index == _kRemoveReleaseButtonIndex) {
        if (IsInDeck(selected.front())) RemoveKibboFromDeck(selected);
        else ReleaseEvent(selected);
    } else if (index == _kAddButtonIndex && !IsMultiSelect()) {
        AddKibboToDeck(selected.front());
    } else {
        RememberPosition();
        if (index == _kAddButtonIndex) CompareEvent(selected.at(0), selected.at(1));
        else StatsEvent(selected.front());
    }
}

void StorageEditDeckUI::AddKibboToDeck(const Kibbo& kibboData) {
    const auto refusal = PlayerDefs::AddKibboToDeck(kibboData, _deckIndex);
    if (refusal) return _dialogue->TweenText(*refusal);
    _dialogue->TweenText(Format(TextDefs::KIBBO_STORAGE_EDIT_DECK_DIAL_WITHDRAW(), KibboDefs::Name(kibboData->id)));
    DeckChangedEvent();
    RefreshKibboCells();
}

void StorageEditDeckUI::RemoveKibboFromDeck(const KibboList& kibboDatas) {
    std::string result;
    for (auto kibboData = kibboDatas.rbegin(); kibboData != kibboDatas.rend(); ++kibboData) {
        const auto refusal = PlayerDefs::RemoveKibboFromDeck(*kibboData, _deckIndex);
        result = refusal.value_or(
            Format(TextDefs::KIBBO_STORAGE_EDIT_DECK_DIAL_DEPOSIT(), KibboDefs::Name((*kibboData)->id)));
    }
    _dialogue->TweenText(result);
    DeckChangedEvent();
    RefreshKibboCells();
}
