/*
 * Offers a list whose cells may differ in kind as well as in height. A caller has a cell made from
 * a template or hands over a finished one, and can then find it, select it, scroll to it or remove
 * it, by id, by index or by reference. Rows live in _cells and the chosen ones in _selectedCells,
 * both inherited. SetUp comes first, as its spacing is used when cells are added.
 */
#pragma once

#include <string>
#include <typeinfo>
#include <vector>

#include "engine/ui/CanvasGroup.h"
#include "engine/ui/ScrollView.h"
#include "ui/lists/BaseScrollMenu.h"

// A list with one cell object for each row, on the widget of a ScrollView. Cells may differ in height.
class ScrollMenu : public BaseScrollMenu {
public:
    static void Describe(ComponentType& type);

    void SetUp(int selectedCellsMax, bool allowUnselecting, float paddingTop, float paddingBottom, float cellGap,
               bool disableOtherCellsWhenMaxSelected);

    int count() const { return static_cast<int>(_cells.size()); }
    int GetCellCount() const { return count(); }
    int selectedCount() const { return static_cast<int>(_selectedCells.size()); }
    // The live vector, not a copy: it changes with the selection.
    const std::vector<Ref<CellBase>>& selectedCells() const { return _selectedCells; }
    // A list without a canvas group counts as interactable.
    bool Interactable() const { return !_containerCanvasGroup || _containerCanvasGroup->interactable; }
    void SetInteractable(bool value);

    // Makes a cell from its template and appends it; set it up afterwards.
    template <class T>
    T& AddNewCell(const std::string& resource) {
        // The template must carry a T, or this throws. The cell is stacked with the height it has
        // now, before the caller sets it up.
        T* cell = NewCell(resource).Get<T>();
        if (!cell) throw std::logic_error(resource + " is no such cell");
        AddCell(*cell);
        return *cell;
    }
    void AddCell(CellBase& cell);
    void AddHeaderCell(const std::string& text);
    void RemoveCell(CellBase& cell, bool destroy);
    int RemoveAllCells(bool destroy);
    template <class T>
    int RemoveAllCellsOfType(bool destroy) {
        return RemoveCells(&typeid(T), destroy);
    }

    CellBase* GetSelectedCell(int index) const { return At(_selectedCells, index); }
    int GetSelectedCellIndex(int index) const;
    CellBase* GetCellAtIndex(int index) const { return At(_cells, index); }
    CellBase* GetLastCell() const { return At(_cells, count() - 1); }
    CellBase* GetCellForID(const std::string& id) const;
    int GetIndexFromCell(const CellBase& cell) const { return IndexOf(cell); }
    // A copy, so that the caller can add or remove cells while going through it.
    std::vector<Ref<CellBase>> GetCellListCopy() const { return _cells; }
    // They change their places on the screen when the list is next stacked.
    void SwapCellsIndex(CellBase& cellA, CellBase& cellB);

    // An unknown id reaches TrySetCellSelected as null.
    void TrySelectCellWithID(const std::string& id) { TrySetCellSelected(GetCellForID(id)); }
    void TryCenterAndSelectCellWithID(const std::string& id);
    void CenterToCell(const CellBase& cell);
    void TweenToCell(const CellBase& cell);
    void SnapToTop() override { _scrollRect().SetVerticalPosition(1); }
    void SnapToBottom() override { _scrollRect().SetVerticalPosition(0); }

    void OnCreate() override { _scrollRect().MovedEvent.Add(this, &ScrollMenu::RefreshVisibleCells); }
    // Moves are not the only cause: cells may be added, resized or destroyed while the view rests.
    void OnUpdate() override { RefreshVisibleCells(); }

protected:
    void OnCellSelectionChanged(bool isSelected, CellBase& selectedCell) override {}
    void SetUnselectedCellsEnabled(bool enabled) override;

private:
    static CellBase* At(const std::vector<Ref<CellBase>>& cells, int index);
    ScrollView& _scrollRect() const;
    SceneObject& NewCell(const std::string& resource);
    int RemoveCells(const std::type_info* type, bool destroy);
    void Stack(std::size_t row);
    void Restack(std::size_t from);
    void RefreshContentSize();
    void RefreshVisibleCells();
    float GetCellPositionInScrollRect(const CellBase& cell) const;

    // Filled from the template's "cells" field and may stay empty, so both uses check it first.
    Ref<CanvasGroup> _containerCanvasGroup;
    float _paddingTop = 0, _paddingBottom = 0, _cellGap = 14;
};
