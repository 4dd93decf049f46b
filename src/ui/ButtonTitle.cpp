/*
 * Gives neighbouring buttons one letter size and centres each word with its icon. Every late
 * update collects the row, but only its first button does the work, and only after a text, a face
 * size or an icon has changed.
 */
#include "ui/ButtonTitle.h"

#include <algorithm>

#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(ButtonTitle);

void ButtonTitle::Describe(ComponentType& type) { type.Field("isBeside", &ButtonTitle::isBeside); }

void ButtonTitle::OnCreate() {
    _face = object().Find("Face");
    if (isBeside) _icon = _face->Find("Icon");
    _label = _face->Find("Label")->Get<Label>();
    _fullSize = _label->style().size;
}

// The first in a row of buttons speaks for all of them.
void ButtonTitle::OnLateUpdate() {
    std::vector<ButtonTitle*> row;
    for (const auto& neighbour : object().parent()->children()) {
        auto* title = neighbour->isActiveSelf() ? neighbour->Get<ButtonTitle>() : nullptr;
        const bool isShown = title && title->_label && title->_face->isActiveSelf();
        // Hidden buttons don't count, and buttons with another full size form a group of their
        // own.
        if (isShown && title->_fullSize == _fullSize) row.push_back(title);
    }
    if (row.empty() || row.front() != this) return;
    // Counting visits every button, so each HasChanged records its new state; stopping at the
    // first change would leave the others to trigger again.
    if (std::ranges::count_if(row, &ButtonTitle::HasChanged) == 0) return;
    float size = _fullSize;
    for (ButtonTitle* title : row) size = std::min(size, title->LargestSize());
    for (ButtonTitle* title : row) title->Arrange(size);
}

bool ButtonTitle::HasChanged() {
    const glm::vec2 room = _face->transform().size();
    const bool hasIcon = IconWidth() > 0;
    if (_label->text() == _shownText && room == _shownIn && hasIcon == _isIconShown) return false;
    _shownText = _label->text();
    _shownIn = room;
    _isIconShown = hasIcon;
    return true;
}

float ButtonTitle::IconWidth() const {
    return _icon && _icon->isActiveSelf() ? _icon->transform().size().x + kGap : 0;
}

float ButtonTitle::LargestSize() {
    // Goes back to the full size before measuring, or a word once made smaller could never grow
    // again.
    _label->SetStylePart<&TextStyle::size>(_fullSize);
    if (_icon) {
        Transform& place = _label->object().transform();
        place.SetSize({_face->transform().size().x - IconWidth(), place.size().y});
    }
    return _label->fittedSize();
}

void ButtonTitle::Arrange(float size) {
    _label->SetStylePart<&TextStyle::size>(size);
    if (!_icon) return;
    const float room = _face->transform().size().x, icon = IconWidth();
    const float word = std::min(_label->preferredWidth() + 2, room - icon);
    // With a face of 300, an icon of 40 and a word of 100, the icon takes 56 with its gap and left
    // is -78. The icon's centre lands at -58 and the word's at 28. Without a word the gap is
    // dropped, and the icon sits at 0.
    const float left = -(_shownText.empty() ? icon - kGap : icon + word) / 2;
    const auto put = [](Transform& part, float x) { part.SetLocalPosition({x, part.localPosition().y, 0}); };
    put(_icon->transform(), left + (icon - kGap) / 2);
    Transform& place = _label->object().transform();
    place.SetSize({word, place.size().y});
    put(place, left + icon + word / 2);
}
