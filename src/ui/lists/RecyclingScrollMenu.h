#pragma once

#include <memory>
#include <string>
#include <vector>

#include "content/NodeData.h"
#include "engine/ui/RecyclingList.h"
#include "ui/lists/BaseScrollMenu.h"

// A list over many records, beside a RecyclingList that shows them with few cells. The selection belongs to the
// records: each cell's id is the index of the record that it shows.
//
// The screen feeds the RecyclingList; to show a record it sets the cell up and calls ShowCell.
class RecyclingScrollMenu : public BaseScrollMenu {
public:
    using Data = std::vector<std::shared_ptr<NodeData>>;

    static void Describe(ComponentType& type);

    void SetUp(int selectedCellsMax, bool allowUnselecting, Data data, bool disableOtherCellsWhenMaxSelected);
    // Other records; what is selected and disabled stays.
    void SetCellData(Data data) { _cellData = std::move(data); }
    // Selects those of them that are among the records, without an event. Cells show it from the next ShowCell on.
    void SelectRecords(const Data& records);

    // Gives a cell the look of its record's state and listens to it.
    void ShowCell(CellBase& cell, int index);
    // The cell shows a title or nothing now.
    void ForgetCell(CellBase& cell);

    bool IsCellSelected(int index) const;
    bool IsCellDisabled(int index) const;
    const std::vector<int>& selectedCellIndices() const { return _selectedCellIndices; }  // the oldest first
    using BaseScrollMenu::SetCellUnselected;
    // Forgets that a record is selected, without an event and without a change of its cell.
    void SetCellUnselected(int cellIndex);

    std::shared_ptr<NodeData> GetCellDataFromIndex(int index) const;
    Data GetCellDataFromIndex(const std::vector<int>& indices) const;
    CellBase* GetCellFromIndex(int index) const;

    void SnapToTop() override { _recylingScrollSystem->JumpTo(0); }
    void SnapToBottom() override { _recylingScrollSystem->JumpTo(_recylingScrollSystem->count()); }

protected:
    void OnCellSelectionChanged(bool isSelected, CellBase& cell) override;
    void SetUnselectedCellsEnabled(bool enabled) override;

private:
    bool IsFull() const;
    static int IndexOfData(const CellBase& cell) { return std::stoi(cell.id()); }

    Ref<RecyclingList> _recylingScrollSystem;
    Data _cellData;
    std::vector<int> _disabledCellIndices, _selectedCellIndices;
};
