/*
 * Lets the player spend an event's battle points on Kibbos and items from a scrolling list, and
 * hands the result on through events. SetUp loads the offers and the budget, takes over earlier
 * choices and builds the list. After that, a cell the player selects or unselects changes the
 * chosen lists and the remaining points, and ChoiceChanged brings buttons, bar and cells up to
 * date. The chosen lists are what counts, not the cells: a new sorting throws the cells away and
 * marks fresh ones from the lists. LateAwake has to run first, since the other methods use the
 * parts it finds.
 */
#include "campaign/tournament/TournamentPartySelectUI.h"

#include <algorithm>

#include "content/text/StorageReworkDefs.h"
#include "content/text/TextDefs.h"
#include "engine/resources/Resources.h"
#include "engine/templates/ComponentType.h"
#include "profile/PlayerDefs.h"
#include "ui/cells/ItemTournamentCell.h"
#include "ui/cells/KibboCell.h"
#include "ui/filter/KibboSorting.h"

REGISTER_COMPONENT(TournamentPartySelectUI);

static constexpr int kAnyNumber = 9999;

void TournamentPartySelectUI::LateAwake() {
    UIBase::LateAwake();
    _bpBar = &Part<TournamentPartyBPBar>("BattlePointsBar");
    _mainMenu = &Part<MenuBase>("MenuBar/MainMenu");
    _dialogue = &Part<MenuDialogue>("MenuBar/Dialogue");
    _scrollMenu = &Part<ScrollMenu>("ScrollMenu");
    _kibboSorting = &Part<KibboSorting>("SortFilter");
}

void TournamentPartySelectUI::AddEvents() {
    Listen(_scrollMenu->SelectedEvent, &TournamentPartySelectUI::KibboCellSelectedHandler);
    Listen(_scrollMenu->UnselectedEvent, &TournamentPartySelectUI::KibboCellUnselectedHandler);
    Listen(_mainMenu->BtnPressedEvent, &TournamentPartySelectUI::MainMenuBtnPressedHandler);
}

void TournamentPartySelectUI::SetLabels() {
    UIBase::SetLabels();
    _mainMenu->SetBtnTitle(_kContinueButtonIndex, TextDefs::TOURNAMENT_PARTY_SELECT_BTN_CONTINUE().value_or(""));
    _mainMenu->SetBtnTitle(_kCompareButtonIndex, StorageReworkDefs::KIBBO_COMPARE_BUTTON_TITLE());
    // Until SetUp has stored an event there is nothing to name, so only the button titles are set.
    // SetUp calls this at its end to fill in the title and the dialogue.
    if (_cachedEventID.empty()) return;
    Part<Label>("Title/Label").SetText(TournamentDefs::EventName(_cachedEventID));
    const auto& text = TournamentDefs::EventSelectableItems(_cachedEventID).empty()
                           ? TextDefs::TOURNAMENT_PARTY_SELECT_KIBBOS_DIAL
                           : TextDefs::TOURNAMENT_PARTY_SELECT_KIBBOS_AND_ITEMS_DIAL;
    _dialogue->TweenText(text().value_or(""));
}

void TournamentPartySelectUI::SetUp(const std::string& tournamentID, const std::string& eventID,
                                    const KibboList& chosen) {
    _cachedEventID = eventID;
    Part<Image>("MenuBar/Trophy").SetSprite(Resources::GetSprite("UI/Campaign/TrophyCollection/Sprites/Trophies/" +
                                                         TournamentDefs::TournamentAssetID(tournamentID) + "_large"));
    _cachedEventKibboData = TournamentDefs::EventSelectableKibboies(eventID);
    _totalBattlePoints = _remainingBattlePoints = TournamentDefs::EventBattlePoints(eventID);
    // The budget must be set before this loop, because TryChoose draws on it. With 10 points and
    // earlier choices costing 6, 5 and 4, the first leaves 4, the second is refused, and the third
    // fits exactly and leaves 0. A species that this event doesn't offer is dropped.
    for (const auto& kibbo : chosen) {
        const auto offer =
            std::ranges::find_if(_cachedEventKibboData, [&](const auto& o) { return o.what->id == kibbo->id; });
        if (offer != _cachedEventKibboData.end()) TryChoose(*offer);
    }
    // HardRefreshCells asks the sorting for its order and fills the scroll menu, so both are set
    // up before it is called.
    _kibboSorting->Setup(KibboSorting::MenuOption::SP_KibboGames, {this, &TournamentPartySelectUI::HardRefreshCells},
                         {this, &TournamentPartySelectUI::SortMenuClosedHandler});
    _scrollMenu->SetUp(kAnyNumber, true, _kKibboMenuPaddingTop, _kKibboMenuPaddingBottom, _kKibboMenuCellGap, false);
    HardRefreshCells();
    _bpBar->SetPoints(_totalBattlePoints, _remainingBattlePoints);
    SetButtonStates();
    SetLabels();
}

// ---- The list

void TournamentPartySelectUI::HardRefreshCells() {
    // While this is set, both selection handlers return at once, so clearing and marking cells
    // neither refunds nor charges points.
    _isListBeingBuilt = true;
    // The maps are keyed by the cells' addresses, so they are emptied together with the cells and
    // no entry outlives its cell.
    _linkedKibboCells.clear();
    _linkedItemCells.clear();
    _scrollMenu->RemoveAllCells(true);

    KibboList offered;
    for (const auto& offer : _cachedEventKibboData) offered.push_back(offer.what);
    _scrollMenu->AddHeaderCell(TextDefs::TOURNAMENT_PARTY_SELECT_KIBBOS_HEADER().value_or(""));
    for (const auto& kibbo : _kibboSorting->GetSPKibbosFromSortsAndFilters(offered)) {
        // The sorting hands back bare Kibbos, so the offer with its cost is looked up again. This
        // relies on getting only Kibbos that were in the offered list.
        AddKibboCell(*std::ranges::find(_cachedEventKibboData, kibbo, &TournamentDefs::KibboOffer::what));
    }
    // Items bypass the sort menu: they are listed from cheapest to dearest, and those of equal
    // cost keep the order of the event's table.
    ItemOffers items = TournamentDefs::EventSelectableItems(_cachedEventID);
    std::ranges::stable_sort(items, {}, &TournamentDefs::ItemOffer::cost);
    if (!items.empty()) _scrollMenu->AddHeaderCell(TextDefs::BAG_SCROLL_MENU_ITEM_HEADER().value_or(""));
    for (const auto& item : items) AddItemCell(item);

    MarkChosenCells();
    _isListBeingBuilt = false;
    // The handlers ignored the marking above, so the cells that can't be chosen are worked out
    // here, once all marks are in place.
    RefreshCells();
}

void TournamentPartySelectUI::AddKibboCell(const TournamentDefs::KibboOffer& offer) {
    auto& cell = _scrollMenu->AddNewCell<KibboCell>("UI/Campaign/Menu/Cells/KibboCell");
    cell.SetUp(offer.what, {.tournamentCost = offer.cost, .ShowStatsBtn = true});
    cell.StatsBtnEvent.Add(this, &TournamentPartySelectUI::StatsBtnHandler);
    // The selection handlers get only a cell, and find what it stands for and what it costs
    // through this link.
    _linkedKibboCells[&cell] = offer;
}

void TournamentPartySelectUI::AddItemCell(const TournamentDefs::ItemOffer& offer) {
    auto& cell = _scrollMenu->AddNewCell<ItemTournamentCell>("UI/Campaign/Menu/Cells/ItemTournamentCell");
    cell.SetUp(offer.what, offer.cost);
    _linkedItemCells[&cell] = offer;
}

void TournamentPartySelectUI::MarkChosenCells() {
    // Works on a copy from which each marked item is struck off, so that equal items are counted.
    // If an event offers the same item in two cells and one was chosen, the first cell is marked,
    // the copy is then empty, and the second cell stays unmarked.
    ItemOffers unmarkedItems = _selectedItems;
    for (const auto& cell : _scrollMenu->GetCellListCopy()) {
        if (const auto kibbo = _linkedKibboCells.find(cell.get()); kibbo != _linkedKibboCells.end()) {
            if (std::ranges::count(_selectedKibboies, kibbo->second.what, &TournamentDefs::KibboOffer::what) > 0) {
                _scrollMenu->SetCellSelected(*cell);
            }
        } else if (const auto item = _linkedItemCells.find(cell.get()); item != _linkedItemCells.end()) {
            const auto chosen = std::ranges::find(unmarkedItems, item->second.what, &TournamentDefs::ItemOffer::what);
            if (chosen == unmarkedItems.end()) continue;
            unmarkedItems.erase(chosen);
            _scrollMenu->SetCellSelected(*cell);
        }
    }
}

// Whatever can't be afforded any more sleeps, and everybody who would be one too many.
void TournamentPartySelectUI::RefreshCells() {
    // The party limit holds for Kibbos only; items are bounded by the points alone. With 10 points
    // and Kibbos chosen for 4 and 5, an item for 2 is disabled, and taking back the 4 leaves 5 and
    // enables it again.
    const bool isFull = _selectedKibboies.size() >= PlayerDefs::kMaxKibboiesInParty;
    for (const auto& cell : _scrollMenu->GetCellListCopy()) {
        // Chosen cells are left alone, as they must stay usable for taking the choice back even
        // when no points remain. Header cells are in neither map and fall through as well.
        if (cell->state() == eScrollMenuCellState::SELECTED) continue;
        if (const auto kibbo = _linkedKibboCells.find(cell.get()); kibbo != _linkedKibboCells.end()) {
            const auto& [who, cost] = kibbo->second;
            cell->SetEnabled(!isFull && cost <= _remainingBattlePoints && !IsSpeciesChosen(who->id));
        } else if (const auto item = _linkedItemCells.find(cell.get()); item != _linkedItemCells.end()) {
            cell->SetEnabled(item->second.cost <= _remainingBattlePoints);
        }
    }
}

// ---- Choosing

bool TournamentPartySelectUI::IsSpeciesChosen(const std::string& kibboID) const {
    return std::ranges::any_of(_selectedKibboies, [&](const auto& offer) { return offer.what->id == kibboID; });
}

// Refuses a species that is already in the party, compared by id and not by object, and a cost
// above what is left, so a Kibbo can't push the points below zero.
void TournamentPartySelectUI::TryChoose(const TournamentDefs::KibboOffer& offer) {
    if (IsSpeciesChosen(offer.what->id) || offer.cost > _remainingBattlePoints) return;
    _selectedKibboies.push_back(offer);
    _remainingBattlePoints -= offer.cost;
}

void TournamentPartySelectUI::KibboCellSelectedHandler(CellBase& cell, int) {
    if (_isListBeingBuilt) return;
    if (const auto kibbo = _linkedKibboCells.find(&cell); kibbo != _linkedKibboCells.end()) {
        TryChoose(kibbo->second);
    } else if (const auto item = _linkedItemCells.find(&cell); item != _linkedItemCells.end()) {
        // Nothing is compared with the remaining points here: RefreshCells has already disabled
        // the items that cost too much, so it has to run after each change of the points.
        _selectedItems.push_back(item->second);
        _remainingBattlePoints -= item->second.cost;
    }
    ChoiceChanged();
}

void TournamentPartySelectUI::KibboCellUnselectedHandler(CellBase& cell, int) {
    if (_isListBeingBuilt) return;
    // Refunds the cost stored with the choice and removes just the first match, so another equal
    // item stays chosen. The rest keep their order. What isn't in the list refunds nothing.
    const auto takeBack = [this](auto& chosen, const auto& offer) {
        const auto found = std::ranges::find_if(chosen, [&](const auto& other) { return other.what == offer.what; });
        if (found == chosen.end()) return;
        _remainingBattlePoints += found->cost;
        chosen.erase(found);
    };
    if (const auto kibbo = _linkedKibboCells.find(&cell); kibbo != _linkedKibboCells.end()) {
        takeBack(_selectedKibboies, kibbo->second);
    } else if (const auto item = _linkedItemCells.find(&cell); item != _linkedItemCells.end()) {
        takeBack(_selectedItems, item->second);
    }
    ChoiceChanged();
}

void TournamentPartySelectUI::ChoiceChanged() {
    SetButtonStates();
    _bpBar->TweenPoints(_totalBattlePoints, _remainingBattlePoints);
    RefreshCells();
}

// ---- The menu

void TournamentPartySelectUI::MainMenuBtnPressedHandler(int index) {
    // Continue and compare test the same conditions by which SetButtonStates enables their
    // buttons, so a press that comes in regardless has no effect.
    if (index == _kContinueButtonIndex && !_selectedKibboies.empty()) {
        ContinueEvent(_selectedKibboies, _selectedItems);
    } else if (index == _kCompareButtonIndex && _selectedKibboies.size() == 2) {
        // The Kibbo that was chosen first is passed first, since the list keeps the order of
        // choosing.
        CompareEvent(_selectedKibboies[0].what, _selectedKibboies[1].what);
    } else if (index == _kBackButtonIndex) {
        BackEvent();
    }
}

void TournamentPartySelectUI::SortMenuClosedHandler(bool isClosed) {
    _isSortMenuClosed = isClosed;
    SetButtonStates();
}

// The device's back key closes an open sort menu first.
void TournamentPartySelectUI::SetButtonStates() {
    _mainMenu->SetBtnEnabled(_kContinueButtonIndex, !_selectedKibboies.empty());
    _mainMenu->SetBtnEnabled(_kCompareButtonIndex, _selectedKibboies.size() == 2);
    _mainMenu->SetBtnEnabled(_kBackButtonIndex, _isSortMenuClosed);
}
