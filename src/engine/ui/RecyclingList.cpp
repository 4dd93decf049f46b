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
    fill_ = std::move(fill);
    Refresh(count);
    JumpTo(0);
}

void RecyclingList::Refresh(int count) {
    count_ = count;
    AddSlots();
    for (Slot& slot : slots_) slot.index = -1;
    Transform& content = view().content->transform();
    const float rows = static_cast<float>(count) * (height_ + gap) - (count > 0 ? gap : 0);
    content.SetSize({content.size().x, paddingTop + rows + paddingBottom});
    Show();
}

// As many as the window can show at once, of which the first and the last are cut.
void RecyclingList::AddSlots() {
    std::size_t wanted = 1;
    while (slots_.size() < wanted) {
        SceneObject* made = Templates::Instantiate(row.path, view().content.get());
        if (!made) throw std::logic_error("there is no row " + row.path);
        height_ = made->transform().size().y;
        slots_.push_back({made});
        wanted = static_cast<std::size_t>(std::ceil(object().transform().size().y / (height_ + gap))) + 1;
    }
}

void RecyclingList::JumpTo(int index, float offset) {
    const float hidden = view().content->transform().size().y - object().transform().size().y;
    const float above = index > 0 ? paddingTop + static_cast<float>(index) * (height_ + gap) + offset : offset;
    view().SetVerticalPosition(hidden > 0 ? 1 - std::clamp(above / hidden, 0.0f, 1.0f) : 1);
    Show();
}

float RecyclingList::Scrolled() const {
    const Transform& content = view().content->transform();
    return content.localPosition().y + content.rect().max().y - object().transform().rect().max().y - paddingTop;
}

int RecyclingList::topRow() const { return std::max(0, static_cast<int>(std::floor(Scrolled() / (height_ + gap)))); }

float RecyclingList::topRowOffset() const {
    return std::max(0.0f, Scrolled()) - static_cast<float>(topRow()) * (height_ + gap);
}

void RecyclingList::Show() {
    if (slots_.empty() || !view().content) return;
    AddSlots();  // the window may have grown
    const int visible = static_cast<int>(slots_.size()), first = topRow();
    for (int index = first; index < first + visible; ++index) {
        Slot& slot = slots_[static_cast<std::size_t>(index % visible)];
        if (index >= count_) {
            slot.index = -1;
            slot.object->SetActive(false);
        } else if (slot.index != index) {
            slot.index = index;
            slot.object->SetActive(true);
            Transform& place = slot.object->transform();
            const float y = -paddingTop - static_cast<float>(index) * (height_ + gap);
            place.SetAnchoredPosition({place.anchoredPosition().x, y});
            fill_(*slot.object, index);
        }
    }
}
