/*
 * Keeps the selected cells in order of age, with their look, the subclass hooks and the events in
 * step. A press goes through CellSelectedHandler to TrySetCellSelected, which applies the rules
 * and then calls SetCellSelected or SetCellUnselected. Those two change the list first, then run
 * the hooks and raise the event last, so listeners see the new selection.
 */
#include "ui/lists/BaseScrollMenu.h"

#include <algorithm>

#include "app/Sounds.h"

static auto Find(const std::vector<Ref<CellBase>>& cells, const CellBase& cell) {
    return std::ranges::find(cells, &cell, [](const auto& known) { return known.get(); });
}

bool BaseScrollMenu::IsSelected(const CellBase& cell) const {
    return Find(_selectedCells, cell) != _selectedCells.end();
}

int BaseScrollMenu::IndexOf(const CellBase& cell) const {
    const auto place = Find(_cells, cell);
    return place == _cells.end() ? -1 : static_cast<int>(place - _cells.begin());
}

void BaseScrollMenu::SetUpSelectMax(int selectedCellsMax) {
    // Going from three selected cells to a maximum of 1 visits places 2 and 1 and keeps 0. Walking
    // backwards means that an erased cell doesn't shift those still to come.
    for (int i = std::min(_selectedCellsMax, SelectedCount()) - 1; i >= std::max(selectedCellsMax, 0); --i) {
        SetCellUnselected(*_selectedCells[static_cast<std::size_t>(i)]);
    }
    _selectedCellsMax = selectedCellsMax;
}

void BaseScrollMenu::CellSelectedHandler(CellBase& cell) {
    PlayCellSound();
    TrySetCellSelected(&cell);
}

void BaseScrollMenu::TrySetCellSelected(CellBase* cell) {
    if (!cell || _selectedCellsMax <= 0 || cell->state() == eScrollMenuCellState::DISABLED) return;
    // Such a cell only reports the press: nothing is stored, so every further press reports again.
    if (!cell->retainSelection) return SelectedEvent(*cell, IndexOf(*cell));
    if (IsSelected(*cell)) {
        if (_allowUnselecting) SetCellUnselected(*cell);
        return;
    }
    // The oldest selection gives way, so with a maximum of 1 a press moves the selection to the
    // new cell.
    if (SelectedCount() >= _selectedCellsMax) SetCellUnselected(*_selectedCells.front());
    SetCellSelected(*cell);
}

void BaseScrollMenu::SetCellSelected(CellBase& cell) {
    if (IsSelected(cell)) return;
    cell.SetSelect(true);
    _selectedCells.emplace_back(&cell);
    OnCellSelectionChanged(true, cell);
    // The cell is in the list by now, so it counts towards the maximum and isn't taken for an
    // unselected one.
    if (_disableOtherCellsWhenMaxSelected && SelectedCount() >= _selectedCellsMax) SetUnselectedCellsEnabled(false);
    SelectEventHandler(cell, IndexOf(cell));
}

void BaseScrollMenu::SetCellUnselected(CellBase& cell) {
    if (!IsSelected(cell)) return;
    cell.SetSelect(false);
    _selectedCells.erase(Find(_selectedCells, cell));
    OnCellSelectionChanged(false, cell);
    if (_disableOtherCellsWhenMaxSelected && SelectedCount() < _selectedCellsMax) SetUnselectedCellsEnabled(true);
    UnSelectEventHandler(cell, IndexOf(cell));
}

void BaseScrollMenu::SetAllCellsUnselected() {
    while (!_selectedCells.empty()) SetCellUnselected(*_selectedCells.front());
}
