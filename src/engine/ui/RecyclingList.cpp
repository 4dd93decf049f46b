/*
 * Shows a long list with a few row objects that are used again as the content scrolls. Refresh
 * makes the content as high as all rows together, AddSlots makes the objects, and Show gives each
 * row in the window a slot and calls the fill callback only where a slot changes its row. SetUp
 * stores that callback first, since Refresh already fills rows through it.
 */
#include "engine/ui/RecyclingList.h"

#include <algorithm>
#include <cmath>

#include "engine/core/SceneObject.h"
#include "engine/templates/ComponentType.h"
#include "engine/templates/Templates.h"

REGISTER_COMPONENT(RecyclingList);

void RecyclingList::Describe(ComponentType& type) {
    type.Field("row", &RecyclingList::row);
    type.Field("gap", &RecyclingList::gap);
    type.Field("paddingTop", &RecyclingList::paddingTop);
    type.Field("paddingBottom", &RecyclingList::paddingBottom);
}

void RecyclingList::SetUp(int count, Callback<SceneObject&, int> fill) {
    _fill = std::move(fill);
    Refresh(count);
    JumpTo(0);
}

void RecyclingList::Refresh(int count) {
    _count = count;
    AddSlots();
    // No row has the index -1, so Show fills each slot again even if its row number stays the
    // same.
    for (Slot& slot : _slots) slot.index = -1;
    Transform& content = view().content->transform();
    // Gaps lie only between rows: 3 rows of 100 with a gap of 14 take 3 * 114 - 14 = 328.
    const float rows = static_cast<float>(count) * (_height + gap) - (count > 0 ? gap : 0);
    content.SetSize({content.size().x, paddingTop + rows + paddingBottom});
    Show();
}

// As many as the window can show at once, of which the first and the last are cut.
void RecyclingList::AddSlots() {
    // A row's height is known only once one has been made, so this starts at 1 and is worked out
    // anew after each. A window of 500 with rows of 100 and a gap of 14 gets ceil(500 / 114) + 1 =
    // 6.
    std::size_t wanted = 1;
    while (_slots.size() < wanted) {
        SceneObject* made = Templates::Instantiate(row.path, view().content.get());
        if (!made) throw std::logic_error("there is no row " + row.path);
        _height = made->transform().size().y;
        _slots.push_back({made});
        wanted = static_cast<std::size_t>(std::ceil(object().transform().size().y / (_height + gap))) + 1;
    }
}

void RecyclingList::JumpTo(int index, float offset) {
    const float hidden = view().content->transform().size().y - object().transform().size().y;
    // Row 0 leaves out the padding, so that a jump to it also shows the space above the rows.
    const float above = index > 0 ? paddingTop + static_cast<float>(index) * (_height + gap) + offset : offset;
    view().SetVerticalPosition(hidden > 0 ? 1 - std::clamp(above / hidden, 0.0f, 1.0f) : 1);
    Show();
}

float RecyclingList::Scrolled() const {
    const Transform& content = view().content->transform();
    return content.localPosition().y + content.rect().max().y - object().transform().rect().max().y - paddingTop;
}

int RecyclingList::topRow() const { return std::max(0, static_cast<int>(std::floor(Scrolled() / (_height + gap)))); }

float RecyclingList::topRowOffset() const {
    return std::max(0.0f, Scrolled()) - static_cast<float>(topRow()) * (_height + gap);
}

void RecyclingList::Show() {
    if (_slots.empty() || !view().content) return;
    AddSlots();  // the window may have grown
    const int visible = static_cast<int>(_slots.size()), first = topRow();
    for (int index = first; index < first + visible; ++index) {
        // With 6 slots and row 7 on top, row 7 stands in slot 1. When row 8 becomes the top one,
        // only slot 1 changes, to row 13.
        Slot& slot = _slots[static_cast<std::size_t>(index % visible)];
        if (index >= _count) {
            slot.index = -1;
            slot.object->SetActive(false);
        } else if (slot.index != index) {
            slot.index = index;
            slot.object->SetActive(true);
            Transform& place = slot.object->transform();
            const float y = -paddingTop - static_cast<float>(index) * (_height + gap);
            place.SetAnchoredPosition({place.anchoredPosition().x, y});
            _fill(*slot.object, index);
        }
    }
}
