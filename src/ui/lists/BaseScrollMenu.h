#pragma once

#include <vector>

#include "ui/lists/CellBase.h"

// Which cells of a list are selected: how many at once, and what a press on one does.
class BaseScrollMenu : public Component {
public:
    Event<CellBase&, int> SelectedEvent, UnselectedEvent;  // the cell and its place among the cells, or -1

    // Cells beyond a lower maximum are unselected, the newest first.
    void SetUpSelectMax(int selectedCellsMax);
    int GetMaxSelectedCellsCount() const { return _selectedCellsMax; }

    // What a press on a cell does, with its sound.
    void CellSelectedHandler(CellBase& cell);
    void TrySetCellSelected(CellBase* cell);
    void SetCellSelected(CellBase& cell);
    void SetCellUnselected(CellBase& cell);
    void SetAllCellsUnselected();
    void SelectEventHandler(CellBase& cell, int index) { SelectedEvent(cell, index); }
    void UnSelectEventHandler(CellBase& cell, int index) { UnselectedEvent(cell, index); }

    virtual void SnapToTop() = 0;
    virtual void SnapToBottom() = 0;

protected:
    virtual void OnCellSelectionChanged(bool isSelected, CellBase& selectedCell) = 0;
    virtual void SetUnselectedCellsEnabled(bool enabled) = 0;

    bool IsSelected(const CellBase& cell) const;
    int IndexOf(const CellBase& cell) const;

    std::vector<Ref<CellBase>> _cells;
    std::vector<Ref<CellBase>> _selectedCells;  // the oldest selection first
    int _selectedCellsMax = 1;
    bool _disableOtherCellsWhenMaxSelected = false;
    bool _allowUnselecting = false;

private:
    int SelectedCount() const { return static_cast<int>(_selectedCells.size()); }
};
