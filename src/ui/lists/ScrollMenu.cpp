/*
 * Keeps a vertical list of cells: stacks them one below the other in the content of a ScrollView,
 * fits the content's height to them and switches off those outside the window. Adding and removing
 * both lead to Restack, which places the rows from the changed one down and then resizes the
 * content. Each row takes its place from the one before it in _cells. RefreshVisibleCells runs
 * apart from this, on updates and on moves of the view, and also drops cells that were destroyed
 * elsewhere.
 */
#include "ui/lists/ScrollMenu.h"

#include <algorithm>
#include <cmath>

#include "app/UIBase.h"
#include "engine/templates/ComponentType.h"
#include "ui/cells/HeaderCell.h"

REGISTER_COMPONENT(ScrollMenu);

void ScrollMenu::Describe(ComponentType& type) {
    type.Field("cells", &ScrollMenu::_containerCanvasGroup);
    type.Field("paddingTop", &ScrollMenu::_paddingTop);
    type.Field("paddingBottom", &ScrollMenu::_paddingBottom);
    type.Field("cellGap", &ScrollMenu::_cellGap);
}

// The spacing takes hold only as rows are stacked, so call this before the first AddCell; setting
// these fields moves no row that is already placed.
void ScrollMenu::SetUp(int selectedCellsMax, bool allowUnselecting, float paddingTop, float paddingBottom,
                       float cellGap, bool disableOtherCellsWhenMaxSelected) {
    _paddingTop = paddingTop;
    _paddingBottom = paddingBottom;
    _cellGap = cellGap;
    _allowUnselecting = allowUnselecting;
    _disableOtherCellsWhenMaxSelected = disableOtherCellsWhenMaxSelected;
    SetUpSelectMax(selectedCellsMax);
}

ScrollView& ScrollMenu::_scrollRect() const { return *object().Get<ScrollView>(); }

void ScrollMenu::SetInteractable(bool value) {
    if (const auto& slider = _scrollRect().slider) slider->interactable = value;
    if (_containerCanvasGroup) _containerCanvasGroup->interactable = value;
}

// --- cells -----------------------------------------------------------------------------------------------------------

SceneObject& ScrollMenu::NewCell(const std::string& resource) {
    SceneObject* made = UI::Instantiate(resource, _scrollRect().content.get());
    if (!made) throw std::logic_error("there is no cell " + resource);
    return *made;
}

void ScrollMenu::AddCell(CellBase& cell) {
    cell.SelectedEvent.Add(this, &BaseScrollMenu::CellSelectedHandler);
    cell.object().SetParent(_scrollRect().content.get());
    _cells.emplace_back(&cell);
    Restack(_cells.size() - 1);
}

void ScrollMenu::AddHeaderCell(const std::string& text) {
    auto& header = *NewCell("UI/Shared/Menu/Cells/HeaderCell").Get<HeaderCell>();
    header.SetUp(text);
    header.SetUsed(false);
    AddCell(header);
}

// A cell that is not in the list is left alone, even with destroy. Destroy comes last, since the
// steps before it still use the cell.
void ScrollMenu::RemoveCell(CellBase& cell, bool destroy) {
    const int row = IndexOf(cell);
    if (row < 0) return;
    cell.SelectedEvent.Remove(this, &BaseScrollMenu::CellSelectedHandler);
    _cells.erase(_cells.begin() + row);
    SetCellUnselected(cell);
    Restack(static_cast<std::size_t>(row));
    if (destroy) cell.object().Destroy();
}

int ScrollMenu::RemoveAllCells(bool destroy) { return RemoveCells(nullptr, destroy); }

int ScrollMenu::RemoveCells(const std::type_info* type, bool destroy) {
    int removed = 0;
    // From the end, as RemoveCell erases the row: the indexes still to be visited stay right.
    for (int row = count() - 1; row >= 0; --row) {
        CellBase* cell = GetCellAtIndex(row);
        // The type must match exactly, so a cell of a class derived from it stays. A null type
        // takes all cells.
        if (!cell || (type && typeid(*cell) != *type)) continue;
        RemoveCell(*cell, destroy);
        ++removed;
    }
    return removed;
}

void ScrollMenu::SwapCellsIndex(CellBase& cellA, CellBase& cellB) {
    const int a = IndexOf(cellA), b = IndexOf(cellB);
    if (a >= 0 && b >= 0) std::swap(_cells[static_cast<std::size_t>(a)], _cells[static_cast<std::size_t>(b)]);
}

// Rows go down into negative y. With a top padding of 10, a height of 100 and a gap of 14, row 0
// goes to -10 and row 1 to -10 - 100 - 14 = -124. The row above must already have its place.
void ScrollMenu::Stack(std::size_t row) {
    float y = -_paddingTop;
    if (row > 0) {
        const Transform& above = _cells[row - 1]->object().transform();
        y = above.anchoredPosition().y - above.size().y - _cellGap;
    }
    Transform& place = _cells[row]->object().transform();
    place.SetAnchoredPosition({place.anchoredPosition().x, y});
}

void ScrollMenu::Restack(std::size_t from) {
    for (std::size_t i = from; i < _cells.size(); ++i) Stack(i);
    RefreshContentSize();
}

// The lower edge of the last row gives the height: at y -124, 100 high and with a bottom padding
// of 20, it is |-244| = 244. An empty list keeps the height it had.
void ScrollMenu::RefreshContentSize() {
    if (_cells.empty()) return;
    const Transform& last = _cells.back()->object().transform();
    Transform& content = _scrollRect().content->transform();
    content.SetSize({content.size().x, std::abs(last.anchoredPosition().y - last.size().y - _paddingBottom)});
}

void ScrollMenu::RefreshVisibleCells() {
    // Cells may also go on their own account.
    const auto isGone = [](const auto& cell) { return !cell || cell->object().isDestroyed(); };
    std::erase_if(_selectedCells, isGone);
    if (std::erase_if(_cells, isGone) > 0) Restack(0);

    // Only those in the window are on.
    const Transform& content = _scrollRect().content->transform();
    const Rect window = object().transform().rect();
    const float top = content.localPosition().y + content.rect().max().y;
    for (const auto& cell : _cells) {
        const Transform& place = cell->object().transform();
        const float cellTop = top + place.anchoredPosition().y, height = place.anchoring().sizeDelta.y;
        // Overlapping or touching the window is enough. In a window from -300 to 300, a cell 100
        // high with its top at 350 ends at 250 and is on; one with its top at -310 is off.
        const bool isVisible = cellTop >= window.min().y && cellTop - height <= window.max().y;
        if (isVisible != cell->object().isActiveSelf()) cell->object().SetActive(isVisible);
    }
}

// --- finding ---------------------------------------------------------------------------------------------------------

CellBase* ScrollMenu::At(const std::vector<Ref<CellBase>>& cells, int index) {
    // An index out of range gives null, which also covers GetLastCell on an empty list, where the
    // index is -1.
    return index >= 0 && index < static_cast<int>(cells.size()) ? cells[static_cast<std::size_t>(index)].get()
                                                                : nullptr;
}

int ScrollMenu::GetSelectedCellIndex(int index) const {
    const CellBase* cell = GetSelectedCell(index);
    return cell ? IndexOf(*cell) : -1;
}

CellBase* ScrollMenu::GetCellForID(const std::string& id) const {
    if (id.empty()) return nullptr;
    const auto found = std::ranges::find_if(_cells, [&](const auto& cell) { return cell->id() == id; });
    return found == _cells.end() ? nullptr : found->get();
}

void ScrollMenu::SetUnselectedCellsEnabled(bool enabled) {
    for (const auto& cell : _cells) {
        if (!IsSelected(*cell)) cell->SetEnabled(enabled);
    }
}

// --- scrolling to a cell ---------------------------------------------------------------------------------------------

float ScrollMenu::GetCellPositionInScrollRect(const CellBase& cell) const {
    const Transform& content = _scrollRect().content->transform();
    const Transform& place = cell.object().transform();
    const float viewH = object().transform().size().y, contentH = content.size().y;
    // Content that fits has nowhere to scroll. Past this line contentH is above viewH, so neither
    // divisor below can be 0.
    if (contentH <= viewH) return 1;
    const float cellY = content.ToLocal(place.position()).y - content.rect().max().y;
    // The result is 1 at the top and 0 at the bottom. In a view 400 high with content of 1000, a
    // cell 100 high at -500 gives t = -475 / -800, about .594, and then .406 * 1.2, about .49.
    const float t = (cellY + place.size().y * .25f) / (.5f * viewH - contentH);
    return std::clamp((1 - std::clamp(t, 0.0f, 1.0f)) * (1 + .5f * viewH / contentH), 0.0f, 1.0f);
}

void ScrollMenu::TryCenterAndSelectCellWithID(const std::string& id) {
    CellBase* cell = GetCellForID(id);
    if (!cell) return;
    TrySetCellSelected(cell);
    CenterToCell(*cell);
}

void ScrollMenu::CenterToCell(const CellBase& cell) {
    _scrollRect().SetVerticalPosition(GetCellPositionInScrollRect(cell));
}

// The goal is worked out once, at the call; cells added during the tween do not shift it.
void ScrollMenu::TweenToCell(const CellBase& cell) {
    ScrollView& view = _scrollRect();
    To<float>(
        &view, [&view] { return view.normalizedPosition().y; }, [&view](float y) { view.SetVerticalPosition(y); },
        GetCellPositionInScrollRect(cell), 1);
}
