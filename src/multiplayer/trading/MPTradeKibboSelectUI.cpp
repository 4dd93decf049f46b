/*
 * Shows the player's tradeable Kibbos or all species in a recycling list, with filters and, for
 * the player's own, a mode that selects several. _kibboies keeps its order between calls of SetUp,
 * while _shown maps each visible row to a place in it, so a cell's id doesn't change when filters
 * reorder the rows. A filter change runs Collect before the rows are drawn again. Mode, limit and
 * scroll position live in the shared tradeInfo, which must exist before SetUp.
 */
#include "multiplayer/trading/MPTradeKibboSelectUI.h"

#include "app/MPSharedStateInfo.h"
#include "content/multiplayer/MPKibboDefs.h"
#include "content/text/MPTextDefs.h"
#include "content/text/StorageReworkDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/RecyclingList.h"
#include "multiplayer/trading/TradeableKibboies.h"
#include "platform/Device.h"
#include "ui/HoldTouchHandler.h"
#include "ui/MenuBase.h"
#include "ui/filter/KibboSorting.h"
#include "ui/lists/RecyclingScrollMenu.h"
#include "ui/multiplayer/MPKibboCell.h"

REGISTER_COMPONENT(MPTradeKibboSelectUI);

static constexpr LocalizedText kHowToCompare{"TRADE_COMPARE_HINT"};

static MPTradeInfo& Info() { return *MPSharedStateInfo::tradeInfo; }

// Every species in every variant.
static MPKibboList AllSpecies() {
    MPKibboList all;
    // Each id takes three places in a row: the first species has 0 to 2, the second 3 to 5.
    for (const std::string& id : MPKibboDefs::GetListOfOrderedKibboIds())
        for (const auto variant : {KibboVariant::Normal, KibboVariant::Shiny, KibboVariant::Pulsing}) {
            const auto& species = all.emplace_back(std::make_shared<MPOpponentKibboData>());
            species->id = id;
            species->storedVariant = variant;
        }
    return all;
}

void MPTradeKibboSelectUI::LateAwake() {
    SwapShopUI::LateAwake();
    _kibboSorting = &Part<KibboSorting>("SortFilter");
    _rows = &Part<RecyclingList>("KibboMenu");
    _scrollMenu = &Part<RecyclingScrollMenu>("KibboMenu");
}

void MPTradeKibboSelectUI::AddEvents() {
    SwapShopUI::AddEvents();
    Listen(_scrollMenu->SelectedEvent, &MPTradeKibboSelectUI::CellSelectedHandler);
    Listen(_scrollMenu->UnselectedEvent, &MPTradeKibboSelectUI::CellSelectedHandler);
    Listen(_kibboSorting->ClearFiltersCallback, &MPTradeKibboSelectUI::SwitchToSingleSelectMode);
    Listen(Part<HoldTouchHandler>("KibboMenu").TouchHeldCallback, &MPTradeKibboSelectUI::SwitchToMultiSelectMode);
    Listen(Part<MenuBase>("Jumps").BtnPressedEvent, &MPTradeKibboSelectUI::JumpHandler);
}

void MPTradeKibboSelectUI::SetLabels() {
    SwapShopUI::SetLabels();
    menu().SetBtnTitle(kSelectButtonIndex, ToText(MPTextDefs::MP_TRADE_SELECT_BTN()));
    menu().SetBtnTitle(kCompareButtonIndex, StorageReworkDefs::KIBBO_COMPARE_BUTTON_TITLE());
}

void MPTradeKibboSelectUI::SetUp(bool ofOwn, const LocalizedText& line) {
    ShowLine(line);
    _isOfOwn = ofOwn;
    _kibboies = ofOwn ? GetTradeableKibbos() : AllSpecies();
    const bool isStorageEmpty = _kibboies.empty();
    if (!Info().limitToID.empty())
        std::erase_if(_kibboies, [](const Kibbo& kibbo) {
            return kibbo->id != Info().limitToID || kibbo->variant() != Info().limitToVariant;
        });
    if (isStorageEmpty) ShowLine(MPTextDefs::TRADE_FTUE_TRADE_SCREEN_NO_KIBBOS);
    else if (_kibboies.empty()) ShowLine(MPTextDefs::TRADE_FTUE_BROWSE_SCREEN_3);
    // Collect asks the sorting for the filtered list, so this comes first.
    _kibboSorting->Setup(ofOwn ? KibboSorting::MenuOption::MP_SwapStop_TradeOffer
                               : KibboSorting::MenuOption::MP_SwapStop_TradeRequest,
                         {this, &MPTradeKibboSelectUI::RefreshKibboCells}, {&menu(), &MenuBase::SetInteractable});
    menu().SetBtnVisible(kCompareButtonIndex, ofOwn);
    if (!ofOwn) {  // the choice has the row to itself
        Transform& choice = Part("MenuBar/MainMenu/Select").transform();
        choice.SetSize({Part("MenuBar/MainMenu/Back").transform().size().x, choice.size().y});
        choice.SetAnchoredPosition({0, choice.anchoredPosition().y});
    }
    // Fills _shown, which gives the row count and which SetCell reads for each row.
    Collect();
    _rows->SetUp(static_cast<int>(_shown.size()), {this, &MPTradeKibboSelectUI::SetCell});
    // The compare button saved this position, so the player returns to the rows they left. A
    // negative position is passed over.
    if (ofOwn && Info().positionInList >= 0) _rows->JumpTo(Info().positionInList, Info().positionInRectList.y);
    ShowMode();
}

// ---- The list

void MPTradeKibboSelectUI::Collect() {
    // Objects are recognised by their address. With A, B and C at places 0, 1 and 2, a filter that
    // returns C and A makes _shown 2, 0, and row 0 draws place 2. The size is read before the
    // insertion, so the first place is 0. Each object may stand in _kibboies only once, or later
    // places would lag behind, and at throws for one that isn't there.
    std::unordered_map<const MPOpponentKibboData*, int> places;
    for (const Kibbo& kibbo : _kibboies) places.emplace(kibbo.get(), static_cast<int>(places.size()));
    _shown.clear();
    for (const Kibbo& kibbo : _kibboSorting->GetMPKibbosFromSortsAndFilters(_kibboies))
        _shown.push_back(places.at(kibbo.get()));
    // The menu gets the whole of _kibboies, not just the visible part, so its selected indices are
    // places and can go straight to At.
    const bool isMulti = Info().isMultiSelectEnabled;
    _scrollMenu->SetUp(isMulti ? std::numeric_limits<int>::max() : 1, isMulti, {_kibboies.begin(), _kibboies.end()},
                       false);
}

void MPTradeKibboSelectUI::RefreshKibboCells() {
    Collect();
    // Filters change the number of rows, so the count goes along. The buttons follow last, since
    // Collect has set up the menu whose selection they read.
    _rows->Refresh(static_cast<int>(_shown.size()));
    SetButtonStates();
}

void MPTradeKibboSelectUI::SetCell(SceneObject& row, int index) {
    // The list counts rows, the menu counts places. Rows are reused while scrolling, so the place
    // has to be looked up each time a row is filled.
    const int place = _shown.at(static_cast<std::size_t>(index));
    auto& cell = *row.Get<MPKibboCell>();
    if (_isOfOwn) cell.SetUp(At(place), {}, std::to_string(place));
    else cell.SetupSimpleKibboCell(At(place)->id, At(place)->storedVariant, std::to_string(place));
    _scrollMenu->ShowCell(cell, place);
}

// ---- One or several

void MPTradeKibboSelectUI::ShowMode() {
    Part("BackdropSingle").SetActive(!Info().isMultiSelectEnabled);
    Part("BackdropMulti").SetActive(Info().isMultiSelectEnabled);
    SetButtonStates();
}

void MPTradeKibboSelectUI::SwitchToMultiSelectMode() {
    // Species can't be compared, so a held finger changes nothing there.
    if (_isOfOwn) SwitchMode(true);
}

void MPTradeKibboSelectUI::SwitchMode(bool isMultiSelect) {
    // Stored first, because the three calls below read it. The line comes last, as it may count
    // the selection that Collect has set up anew.
    Info().isMultiSelectEnabled = isMultiSelect;
    Device::Vibrate();
    ShowMode();
    RefreshKibboCells();
    DescribeSelection();
}

// ---- The choice

void MPTradeKibboSelectUI::SetButtonStates() {
    // With 0 or 3 selected both buttons are off, with 1 only Select is on, and with 2 only
    // Compare.
    const auto selected = _scrollMenu->selectedCellIndices().size();
    menu().SetBtnEnabled(kSelectButtonIndex, selected == 1);
    menu().SetBtnEnabled(kCompareButtonIndex, selected == 2);
}

void MPTradeKibboSelectUI::CellSelectedHandler(CellBase&, int) {
    SetButtonStates();
    DescribeSelection();
}

// A single choice isn't left behind out of sight.
void MPTradeKibboSelectUI::JumpHandler(int) {
    // In multi-select mode nothing is rebuilt, so the jump leaves what was chosen before alone.
    if (!Info().isMultiSelectEnabled) RefreshKibboCells();
}

void MPTradeKibboSelectUI::DescribeSelection() {
    // The hint needs at least two Kibbos of the player's own. For species, or a single Kibbo, the
    // line already shown stays.
    if (Info().isMultiSelectEnabled)
        ShowLine(Format(StorageReworkDefs::KIBBO_SEVERAL_SELECTED(), _scrollMenu->selectedCellIndices().size()));
    else if (_isOfOwn && _kibboies.size() > 1) ShowLine(kHowToCompare);
}

void MPTradeKibboSelectUI::MenuBtnPressedHandler(int index) {
    // The counts are tested again here, so a press with a different number selected does nothing.
    // Back works with any selection.
    const std::vector<int> selected = _scrollMenu->selectedCellIndices();
    if (index == kBackButtonIndex) return BackEvent();
    if (index == kCompareButtonIndex && selected.size() == 2) {
        // Saved before the event, because its listener leaves for the compare screen; SetUp reads
        // the position when the list is built again.
        Info().positionInList = _rows->topRow();
        Info().positionInRectList = {0, _rows->topRowOffset()};
        return CompareEvent(At(selected[0]), At(selected[1]));
    }
    // The event carries a temporary, so a listener has to copy what it wants to keep.
    if (index == kSelectButtonIndex && selected.size() == 1) SelectEvent(MPTradeKibboData(*At(selected[0])));
}
