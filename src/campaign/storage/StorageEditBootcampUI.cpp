/*
 * Shows a camp's places and the player's other Kibbos in one list, and moves Kibbos between the
 * two. The positions in the list carry meaning: a header, the places, a second header, then the
 * others from kFirstOther on, and this is how a member is told from the rest. Refresh refills the
 * existing cells from BootcampDefs after each change, so a selection has to be undone before it.
 * The sort order is kept in SharedStatInfo::storageBootcampInfo, not here.
 */
#include "campaign/storage/StorageEditBootcampUI.h"

#include <algorithm>

#include "content/KibboDefs.h"
#include "content/KibboSort.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Label.h"
#include "profile/BootcampDefs.h"
#include "profile/PlayerDefs.h"
#include "ui/KeyChoices.h"
#include "ui/MenuBase.h"
#include "ui/MenuDialogue.h"
#include "ui/SortButton.h"
#include "ui/cells/DeckCellKibbo.h"
#include "ui/cells/KibboCell.h"
#include "ui/lists/ScrollMenu.h"

REGISTER_COMPONENT(StorageEditBootcampUI);

void StorageEditBootcampUI::Describe(ComponentType& type) {
    type.Handler("SortBtnNamePressedHandler", &StorageEditBootcampUI::SortBtnNamePressedHandler);
    type.Handler("SortBtnTypePressedHandler", &StorageEditBootcampUI::SortBtnTypePressedHandler);
    type.Handler("SortBtnLevelPressedHandler", &StorageEditBootcampUI::SortBtnLevelPressedHandler);
    type.Handler("TopBtnPressedHandler", &StorageEditBootcampUI::TopBtnPressedHandler);
}

void StorageEditBootcampUI::LateAwake() {
    _mainMenu = &Part<MenuBase>("MenuBar/MainMenu");
    _dialogue = &Part<MenuDialogue>("MenuBar/Dialogue");
    _sortBtnName = &Part<SortButton>("SortButtons/Name");
    _sortBtnType = &Part<SortButton>("SortButtons/Type");
    _sortBtnLevel = &Part<SortButton>("SortButtons/Level");
    _kibboMenu = &Part<ScrollMenu>("ScrollMenu");
}

void StorageEditBootcampUI::AddEvents() {
    Listen(_mainMenu->BtnPressedEvent, &StorageEditBootcampUI::MainMenuBtnPressedHandler);
    Listen(_kibboMenu->SelectedEvent, &StorageEditBootcampUI::CellSelectedHandler);
    Listen(_kibboMenu->UnselectedEvent, &StorageEditBootcampUI::CellUnselectedHandler);
}

void StorageEditBootcampUI::SetUp(int bootcampIndex, const std::shared_ptr<KibboData>& startingKibboData) {
    // Set first, because Refresh and SetLabels look up the camp by it.
    _bootcampIndex = bootcampIndex;
    _mainMenu->SetPositionIn();
    RefreshButtons();
    _kibboMenu->SetUp(1, false, _kKibboMenuPaddingTop, _kKibboMenuPaddingBottom, _kKibboMenuCellGap, false);
    _kibboMenu->AddHeaderCell(
        Format(TextDefs::KIBBO_STORAGE_EDIT_BOOTCAMP_HEADER(), BootcampDefs::GetBootcampLevel(bootcampIndex)));
    // New cells go to the end, so the places have to be made before the second header. With three
    // places the headers are at 0 and 4, the places at 1 to 3, and the others start at 5.
    for (int place = 0; place < _kKibboMenuMinimumCellCount; ++place) CellAt(1 + place);
    _kibboMenu->AddHeaderCell(ToText(TextDefs::KIBBO_STORAGE_EDIT_DECK_HEADER_STORED()));
    Refresh();
    ShowSortOrder();
    SetLabels();
    // Coming back to a selected Kibbo goes before the choice of a starting point below.
    if (startingKibboData) return _kibboMenu->TryCenterAndSelectCellWithID(startingKibboData->GetGuid());
    // Those who may come along are more interesting than the places, and than those who are out.
    const KibboList others = OtherKibboies();
    const auto isOut = [](const auto& kibboData) { return PlayerDefs::IsKibboInParty(kibboData.get()); };
    // Counts those at the front who are out, and the next line aims one cell past the first who
    // isn't. With kFirstOther at 5 and two out in front, that is 8; with just three others the
    // last index is 7, and the limit gives 7. It also covers a list where all are out or nobody is
    // left.
    const auto free = static_cast<int>(std::ranges::find_if_not(others, isOut) - others.begin());
    _kibboMenu->CenterToCell(*_kibboMenu->GetCellAtIndex(std::min(kFirstOther + free + 1, _kibboMenu->count() - 1)));
}

void StorageEditBootcampUI::SetLabels() {
    _mainMenu->SetBtnTitle(0, ToText(TextDefs::KIBBO_STORAGE_EDIT_DECK_BTN_WITHDRAW()));
    _mainMenu->SetBtnTitle(1, ToText(TextDefs::KIBBO_STORAGE_EDIT_DECK_BTN_DEPOSIT()));
    _mainMenu->SetBtnTitle(2, ToText(TextDefs::KIBBO_STORAGE_EDIT_DECK_BTN_STATS()));
    Part<Label>("SortButtons/Title").SetText(TextDefs::KIBBO_STORAGE_EDIT_DECK_SORT_TITLE());
    _sortBtnName->SetText(ToText(TextDefs::KIBBO_STORAGE_EDIT_DECK_SORT_BTN_NAME()));
    _sortBtnType->SetText(ToText(TextDefs::KIBBO_STORAGE_EDIT_DECK_SORT_BTN_TYPE()));
    _sortBtnLevel->SetText(ToText(TextDefs::KIBBO_STORAGE_EDIT_DECK_SORT_BTN_LEVEL()));
    _dialogue->SetText(
        Format(TextDefs::KIBBO_STORAGE_EDIT_BOOTCAMP_DIAL(), BootcampDefs::GetBootcampLevel(_bootcampIndex)));
}

// --- the list --------------------------------------------------------------------------------------------------------

KibboList StorageEditBootcampUI::OtherKibboies() const {
    const StorageBootcampInfo& order = *SharedStatInfo::storageBootcampInfo;
    KibboList others = BootcampDefs::GetOwnedKibboiesNotInBootcamp(_bootcampIndex);
    if (order.sortBy == SortBy::NAME) {
        NamePlaces places;
        // The lambda returns a reference, so keys aren't copied at each comparison; places has to
        // outlive the sort for that.
        std::ranges::stable_sort(others, {}, [&](const auto& kibbo) -> auto& { return places.Of(kibbo->id); });
    } else if (order.sortBy == SortBy::TYPE) {
        std::ranges::stable_sort(others, {}, [](const auto& kibbo) { return KibboDefs::ElementType(kibbo->id); });
    } else {
        std::ranges::stable_sort(others, {}, &KibboData::level);
    }
    // Turns round the whole list, those with equal keys included: levels A1, B2, C2 become C2, B2,
    // A1.
    if (!order.sortByAscending) std::ranges::reverse(others);
    return others;
}

KibboCell& StorageEditBootcampUI::CellAt(int position) {
    // Reuses the cell if there is one and otherwise appends it, so callers must go up without gaps
    // for the new cell to land at the position asked for. The position of a header must not be
    // passed, as the cast expects a KibboCell.
    if (position < _kibboMenu->count()) return static_cast<KibboCell&>(*_kibboMenu->GetCellAtIndex(position));
    auto& cell = _kibboMenu->AddNewCell<KibboCell>("UI/Campaign/Menu/Cells/KibboCell");
    // Added to all cells made here, because Show fetches it without a check and merely switches it
    // on or off.
    cell.object().Add<NoFirstChoice>();
    return cell;
}

// Keys begin at somebody who may come along.
static void Show(KibboCell& cell, const std::shared_ptr<KibboData>& kibboData) {
    const bool isOut = PlayerDefs::IsKibboInParty(kibboData.get());
    KibboCellDisplayParams params;
    if (isOut) params.tag = eKibboCellTagType::OUT;
    cell.SetUp(kibboData, params, true);
    cell.object().Get<NoFirstChoice>()->SetEnabled(isOut);
}

void StorageEditBootcampUI::Refresh() {
    const KibboList members = BootcampDefs::GetKibboiesForBootcamp(_bootcampIndex);
    for (std::size_t place = 0; place < _kKibboMenuMinimumCellCount; ++place) {
        // Places beyond the members get null and are shown as vacant, both in the list and in the
        // picture of the camp.
        const auto member = place < members.size() ? members[place] : nullptr;
        Show(CellAt(1 + static_cast<int>(place)), member);
        Part<DeckCellKibbo>("Camp/Kibbos/Kibbo" + std::to_string(place)).SetUp(member);
    }
    // Ends up one past the last Kibbo, and the cells from there on are left from a longer list. If
    // four others have become three, one cell is removed at the end.
    int position = kFirstOther;
    for (const auto& kibboData : OtherKibboies()) {
        KibboCell& cell = CellAt(position++);
        Show(cell, kibboData);
        // Set for each cell either way, since a reused one may still be disabled from its former
        // Kibbo. In a camp of level 10, a Kibbo of level 9 is disabled and one of level 10 is not.
        cell.SetEnabled(kibboData->level >= BootcampDefs::GetBootcampLevel(_bootcampIndex));
    }
    while (_kibboMenu->count() > position) _kibboMenu->RemoveCell(*_kibboMenu->GetLastCell(), true);
}

void StorageEditBootcampUI::Sort(SortBy key) {
    StorageBootcampInfo& order = *SharedStatInfo::storageBootcampInfo;
    // Must come before sortBy is changed, as it compares with the old key. A new key starts
    // ascending, and the same key again turns the order: NAME while ascending by NAME gives
    // descending, LEVEL after that gives ascending.
    order.sortByAscending = order.sortBy != key || !order.sortByAscending;
    order.sortBy = key;
    // Refresh puts other Kibbos into the same cells, so a selection kept across it would point to
    // somebody else.
    _kibboMenu->SetAllCellsUnselected();
    ShowSortOrder();
    Refresh();
}

void StorageEditBootcampUI::ShowSortOrder() {
    const StorageBootcampInfo& order = *SharedStatInfo::storageBootcampInfo;
    const auto current = order.sortByAscending ? eSortButtonState::ASCENDING : eSortButtonState::DESCENDING;
    for (const auto& [button, key] :
         {std::pair(_sortBtnName, SortBy::NAME), {_sortBtnType, SortBy::TYPE}, {_sortBtnLevel, SortBy::LEVEL}}) {
        // The button of the current key shows the direction, and the other two lose their arrow.
        button->SetArrowState(order.sortBy == key ? current : eSortButtonState::NONE);
    }
}

void StorageEditBootcampUI::TopBtnPressedHandler() { _kibboMenu->SnapToTop(); }

// --- choosing --------------------------------------------------------------------------------------------------------

void StorageEditBootcampUI::CellSelectedHandler(CellBase& cell, int index) {
    _selectedCell = &static_cast<KibboCell&>(cell);
    RefreshButtons();
    // The selected cell has to hold a Kibbo, as its data is dereferenced.
    const KibboData& kibboData = *_selectedCell->data();
    // Members aren't asked for a refusal, which is about joining: in a full camp they would get
    // the text that there is no room.
    const LocalizedText* refusal = index < kFirstOther ? nullptr : Refusal(kibboData);
    const auto& text = refusal               ? *refusal
                       : index < kFirstOther ? TextDefs::KIBBO_STORAGE_EDIT_BOOTCAMP_DIAL_PARTY_SELECTED
                                             : TextDefs::KIBBO_STORAGE_EDIT_BOOTCAMP_DIAL_STORED_SELECTED;
    _dialogue->TweenText(Format(text(), KibboDefs::Name(kibboData.id)));
    SelectedEvent(_selectedCell->data());
}

void StorageEditBootcampUI::CellUnselectedHandler(CellBase&, int) {
    // Cleared before RefreshButtons, which then disables all three buttons that need a Kibbo.
    _selectedCell = nullptr;
    RefreshButtons();
    SelectedEvent(nullptr);
}

void StorageEditBootcampUI::RefreshButtons() {
    // Membership follows from the position in the list: whatever can be selected before
    // kFirstOther is a place in the camp.
    const bool isMember = _selectedCell && _kibboMenu->GetIndexFromCell(*_selectedCell) < kFirstOther;
    // The order of the conditions matters, as the data may be read only if there is a selection.
    _mainMenu->SetBtnEnabled(0, _selectedCell && !isMember && !Refusal(*_selectedCell->data()));
    _mainMenu->SetBtnEnabled(1, isMember);
    _mainMenu->SetBtnEnabled(2, _selectedCell != nullptr);
}

// Null means that the Kibbo may join. A full camp is checked first, so its text also goes to those
// who are out with the party.
const LocalizedText* StorageEditBootcampUI::Refusal(const KibboData& kibboData) const {
    if (BootcampDefs::GetKibboiesForBootcamp(_bootcampIndex).size() >= BootcampDefs::kMaxKibboiesInBootcamp)
        return &TextDefs::KIBBO_STORAGE_EDIT_BOOTCAMP_DIAL_WITHDRAW_FAIL;
    return PlayerDefs::IsKibboInParty(&kibboData) ? &TextDefs::KIBBO_STORAGE_EDIT_BOOTCAMP_DIAL_WITHDRAW_FAIL_OUT
                                                  : nullptr;
}

void StorageEditBootcampUI::Withdraw() {
    // Holds the Kibbo by a pointer of its own, because the cell is given to another one by Refresh
    // before the name is needed for the text.
    const std::shared_ptr<KibboData> kibboData = _selectedCell->data();
    BootcampDefs::AddKibboToBootcamp(*kibboData, _bootcampIndex);
    // Raised after the change, since the state saves the player's data on it.
    MembersChangedEvent();
    _kibboMenu->SetAllCellsUnselected();
    Refresh();
    _dialogue->TweenText(Format(TextDefs::KIBBO_STORAGE_EDIT_BOOTCAMP_DIAL_WITHDRAW(), KibboDefs::Name(kibboData->id)));
}

// The reverse of Withdraw, with the same order of steps: change the camp, have it saved, undo the
// selection, and only then refill the cells.
void StorageEditBootcampUI::Deposit() {
    const std::shared_ptr<KibboData> kibboData = _selectedCell->data();
    BootcampDefs::RemoveKibboFromBootcamp(*kibboData, _bootcampIndex);
    MembersChangedEvent();
    _kibboMenu->SetAllCellsUnselected();
    Refresh();
    _dialogue->TweenText(Format(TextDefs::KIBBO_STORAGE_EDIT_BOOTCAMP_DIAL_DEPOSIT(), KibboDefs::Name(kibboData->id)));
}

void StorageEditBootcampUI::MainMenuBtnPressedHandler(int index) {
    // Withdraw and Deposit dereference the selected cell, hence the check here. Going back needs
    // no selection.
    if (index == 0 && _selectedCell) Withdraw();
    if (index == 1 && _selectedCell) Deposit();
    if (index == 2 && _selectedCell) StatsEvent(_selectedCell->data());
    if (index == 3) BackEvent();
}
