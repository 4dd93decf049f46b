/*
 * Keeps the choices in a list that reuses its cells. Selected and disabled records are remembered
 * by their index in the data, since a cell may go on to show another record while the choice has
 * to last. ShowCell brings a cell in line with what is remembered, and OnCellSelectionChanged
 * records what changes on the cells.
 */
#include "ui/RecyclingScrollMenu.h"

#include <algorithm>

#include "engine/templates/ComponentType.h"
#include "profile/PlayerDefs.h"

REGISTER_COMPONENT(RecyclingScrollMenu);

void RecyclingScrollMenu::Describe(ComponentType& type) {
    type.Field("list", &RecyclingScrollMenu::_recylingScrollSystem);
    type.Field("bottomOvershoot", &RecyclingScrollMenu::_snapToBottomIndexOvershoot);
}

void RecyclingScrollMenu::SetUp(int selectedCellsMax, bool allowUnselecting, Data data,
                                bool disableOtherCellsWhenMaxSelected) {
    // Indices kept from earlier data would point at other records in the new one.
    _selectedCellIndices.clear();
    _disabledCellIndices.clear();
    _cellData = std::move(data);
    _allowUnselecting = allowUnselecting;
    _disableOtherCellsWhenMaxSelected = disableOtherCellsWhenMaxSelected;
    SetUpSelectMax(selectedCellsMax);
}

void RecyclingScrollMenu::ShowCell(CellBase& cell, int index) {
    cell.SetSelect(IsCellSelected(index));
    // The base's version takes a cell; the one in this class takes an index and changes only what
    // is remembered.
    if (IsCellSelected(index)) SetCellSelected(cell);
    else BaseScrollMenu::SetCellUnselected(cell);
    if (IsCellDisabled(index)) cell.SetEnabled(false);
    SetCellAsVisible(cell);
}

void RecyclingScrollMenu::SetCellAsVisible(CellBase& cell) {
    // A reused cell may still have its handler. Cleared first, it doesn't report one selection
    // twice.
    cell.ClearSelectHandler();
    cell.SelectedEvent.Add(this, &BaseScrollMenu::CellSelectedHandler);
    if (IndexOf(cell) < 0) _cells.emplace_back(&cell);
}

bool RecyclingScrollMenu::IsCellSelected(int index) const {
    return std::ranges::find(_selectedCellIndices, index) != _selectedCellIndices.end();
}
bool RecyclingScrollMenu::IsFull() const {
    return _disableOtherCellsWhenMaxSelected && static_cast<int>(_selectedCellIndices.size()) >= _selectedCellsMax;
}
// With a limit of 3 and records 4, 7 and 9 selected, record 5 counts as disabled without being in
// the list. Selected ones are disabled only if the list has them.
bool RecyclingScrollMenu::IsCellDisabled(int index) const {
    if (IsFull() && !IsCellSelected(index)) return true;
    return std::ranges::find(_disabledCellIndices, index) != _disabledCellIndices.end();
}

void RecyclingScrollMenu::SetCellUnselected(int cellIndex) {
    // An index that wasn't selected frees no place, so nothing more happens.
    if (std::erase(_selectedCellIndices, cellIndex) == 0) return;
    if (_disableOtherCellsWhenMaxSelected && static_cast<int>(_selectedCells.size()) < _selectedCellsMax) {
        SetUnselectedCellsEnabled(true);
    }
}

std::shared_ptr<NodeData> RecyclingScrollMenu::GetCellDataFromIndex(int index) const {
    if (index < 0 || index >= static_cast<int>(_cellData.size())) return nullptr;
    return _cellData[static_cast<std::size_t>(index)];
}

// Indices outside the data are left out, so the result can be shorter than the input.
RecyclingScrollMenu::Data RecyclingScrollMenu::GetCellDataFromIndex(const std::vector<int>& indices) const {
    Data found;
    for (const int index : indices) {
        if (auto data = GetCellDataFromIndex(index)) found.push_back(std::move(data));
    }
    return found;
}

// Finds the cell by its id, which is compared with the index as text. Null means that no cell
// stands for that record now.
CellBase* RecyclingScrollMenu::GetCellFromIndex(int index) const {
    const auto found = std::ranges::find(_cells, std::to_string(index), [](const auto& cell) { return cell->id(); });
    return found == _cells.end() ? nullptr : found->get();
}

// Deck members get their place counted from 1; the other owned ones follow from 7 in their own
// order. With two others before it, one outside the deck gets 7 + 2 = 9. Null or not owned gives
// 0.
int RecyclingScrollMenu::GetCellIndexFromData(const std::shared_ptr<KibboData>& kibbo) {
    const KibboList deck = PlayerDefs::GetKibboiesForDeck(PlayerDefs::CurrentDeckIndex());
    const auto inDeck = std::ranges::find(deck, kibbo);
    if (!kibbo) return 0;
    if (inDeck != deck.end()) return static_cast<int>(inDeck - deck.begin()) + 1;
    int row = 7;
    for (const auto& owned : PlayerDefs::GetAllPlayerKibboies()) {
        if (owned == kibbo) return row;
        // Deck members have their rows above and must not push the others down.
        if (std::ranges::find(deck, owned) == deck.end()) ++row;
    }
    return 0;
}

void RecyclingScrollMenu::SnapToBottom() {
    _recylingScrollSystem->JumpTo(static_cast<int>(_cellData.size()) + _snapToBottomIndexOvershoot);
}

void RecyclingScrollMenu::OnCellSelectionChanged(bool isSelected, CellBase& cell) {
    const int index = IndexOfData(cell);
    if (!isSelected) {
        std::erase(_selectedCellIndices, index);
        return;
    }
    // Added at the end and never twice, so the front is the oldest. With a limit of 2 and records
    // 3 and 5 selected, choosing 8 drops 3.
    if (!IsCellSelected(index)) _selectedCellIndices.push_back(index);
    // The oldest records give way, whether a cell shows them now or not.
    while (static_cast<int>(_selectedCellIndices.size()) > _selectedCellsMax) {
        const int oldest = _selectedCellIndices.front();
        CellBase* shown = GetCellFromIndex(oldest);
        if (shown && IsSelected(*shown)) BaseScrollMenu::SetCellUnselected(*shown);
        // Needed for a record without a cell, or the loop would never end. If it is already gone,
        // this does nothing.
        std::erase(_selectedCellIndices, oldest);
    }
}

void RecyclingScrollMenu::SetUnselectedCellsEnabled(bool enabled) {
    if (enabled && IsFull()) return;  // selected records have only scrolled out of sight
    for (const auto& cell : _cells) {
        if (IsSelected(*cell)) continue;
        const int index = IndexOfData(*cell);
        // Erased before it is added, so that repeated calls leave one entry.
        std::erase(_disabledCellIndices, index);
        if (!enabled) _disabledCellIndices.push_back(index);
        cell->SetEnabled(enabled);
    }
}
