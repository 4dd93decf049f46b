/*
 * Stores selected and disabled records by index, so their state outlasts the cells that show them.
 * ShowCell carries that state to a cell and registers it with the base class; presses come back
 * through the base class, whose two hooks update the indices. _selectedCells therefore holds just
 * the selected cells in use, while _selectedCellIndices also covers records out of sight. SetUp
 * clears the indices, so SelectRecords must come after it.
 */
#include "ui/lists/RecyclingScrollMenu.h"

#include <algorithm>

#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(RecyclingScrollMenu);

void RecyclingScrollMenu::Describe(ComponentType& type) {
    type.Field("list", &RecyclingScrollMenu::_recylingScrollSystem);
}

void RecyclingScrollMenu::SetUp(int selectedCellsMax, bool allowUnselecting, Data data,
                                bool disableOtherCellsWhenMaxSelected) {
    _selectedCellIndices.clear();
    _disabledCellIndices.clear();
    _cellData = std::move(data);
    _allowUnselecting = allowUnselecting;
    _disableOtherCellsWhenMaxSelected = disableOtherCellsWhenMaxSelected;
    SetUpSelectMax(selectedCellsMax);
}

void RecyclingScrollMenu::SelectRecords(const Data& records) {
    for (const auto& record : records) {
        // Records are compared by pointer: another object with equal content isn't found and is
        // skipped.
        const auto place = std::ranges::find(_cellData, record);
        if (place != _cellData.end()) _selectedCellIndices.push_back(static_cast<int>(place - _cellData.begin()));
    }
}

void RecyclingScrollMenu::ShowCell(CellBase& cell, int index) {
    // A reused cell may still be registered for its previous record. Without this it would be
    // listed twice and handle each press twice.
    ForgetCell(cell);
    _cells.emplace_back(&cell);
    cell.SelectedEvent.Add(this, &BaseScrollMenu::CellSelectedHandler);
    cell.SetSelect(IsCellSelected(index));
    if (IsCellSelected(index)) _selectedCells.emplace_back(&cell);
    // This comes last because SetSelect stores its own state and would overwrite DISABLED.
    if (IsCellDisabled(index)) cell.SetEnabled(false);
}

void RecyclingScrollMenu::ForgetCell(CellBase& cell) {
    const auto isCell = [&](const auto& known) { return known.get() == &cell; };
    cell.ClearSelectHandler();
    std::erase_if(_cells, isCell);
    std::erase_if(_selectedCells, isCell);
}

bool RecyclingScrollMenu::IsCellSelected(int index) const {
    return std::ranges::find(_selectedCellIndices, index) != _selectedCellIndices.end();
}
bool RecyclingScrollMenu::IsFull() const {
    // Counts records, not cells: with a maximum of 3 the list stays full when one of three
    // selected records has scrolled away.
    return _disableOtherCellsWhenMaxSelected && static_cast<int>(_selectedCellIndices.size()) >= _selectedCellsMax;
}
bool RecyclingScrollMenu::IsCellDisabled(int index) const {
    // This also covers records that no cell showed when the list became full and that are thus
    // missing from _disabledCellIndices.
    if (IsFull() && !IsCellSelected(index)) return true;
    return std::ranges::find(_disabledCellIndices, index) != _disabledCellIndices.end();
}

void RecyclingScrollMenu::SetCellUnselected(int cellIndex) {
    if (std::erase(_selectedCellIndices, cellIndex) == 0) return;
    if (_disableOtherCellsWhenMaxSelected && static_cast<int>(_selectedCells.size()) < _selectedCellsMax) {
        SetUnselectedCellsEnabled(true);
    }
}

std::shared_ptr<NodeData> RecyclingScrollMenu::GetCellDataFromIndex(int index) const {
    if (index < 0 || index >= static_cast<int>(_cellData.size())) return nullptr;
    return _cellData[static_cast<std::size_t>(index)];
}

RecyclingScrollMenu::Data RecyclingScrollMenu::GetCellDataFromIndex(const std::vector<int>& indices) const {
    Data found;
    for (const int index : indices) {
        // Indices out of range are left out: with three records, {0, 5, 2} gives two results.
        if (auto data = GetCellDataFromIndex(index)) found.push_back(std::move(data));
    }
    return found;
}

CellBase* RecyclingScrollMenu::GetCellFromIndex(int index) const {
    for (const auto& cell : _cells) {
        if (cell->object().isActive() && cell->id() == std::to_string(index)) return cell.get();
    }
    return nullptr;
}

void RecyclingScrollMenu::OnCellSelectionChanged(bool isSelected, CellBase& cell) {
    const int index = IndexOfData(cell);
    if (!isSelected) {
        std::erase(_selectedCellIndices, index);
        return;
    }
    // The index can be there already, if SelectRecords added it while the cell still looked
    // unselected.
    if (!IsCellSelected(index)) _selectedCellIndices.push_back(index);
    // The oldest records give way, whether a cell shows them now or not.
    while (static_cast<int>(_selectedCellIndices.size()) > _selectedCellsMax) {
        // With a maximum of 2, records 4 and 9 selected and 4 out of sight, the base class sees
        // one selected cell and lets 12 join. The indices are then 4, 9, 12, and 4 is dropped
        // here.
        const int oldest = _selectedCellIndices.front();
        CellBase* shown = GetCellFromIndex(oldest);
        if (shown && IsSelected(*shown)) BaseScrollMenu::SetCellUnselected(*shown);
        // Unselecting a shown cell has already removed the index through this same hook. For a
        // record without a cell this line does it, and so the loop ends.
        std::erase(_selectedCellIndices, oldest);
    }
}

void RecyclingScrollMenu::SetUnselectedCellsEnabled(bool enabled) {
    if (enabled && IsFull()) return;  // selected records have only scrolled out of sight
    for (const auto& cell : _cells) {
        if (IsSelected(*cell)) continue;
        // The id must be a number, as std::stoi throws otherwise. Cells that show a title or
        // nothing must have gone through ForgetCell.
        const int index = IndexOfData(*cell);
        // Erasing first keeps an index from being listed twice when cells are disabled repeatedly.
        std::erase(_disabledCellIndices, index);
        if (!enabled) _disabledCellIndices.push_back(index);
        cell->SetEnabled(enabled);
    }
}
