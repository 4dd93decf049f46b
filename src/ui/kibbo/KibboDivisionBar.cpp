/*
 * Lays out a division's icon, its coloured band and its name. SetUp has to set the icon before the
 * title, because the band's left edge follows from the icon's width, which a new sprite can
 * change. Title and band are moved by their left edges alone.
 */
#include "ui/kibbo/KibboDivisionBar.h"

#include <cmath>

#include "content/KibboDefs.h"
#include "content/text/TextDefs.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Image.h"
#include "ui/Child.h"

REGISTER_COMPONENT(KibboDivisionBar);

// The distances of a stretched widget's edges from its anchors.
static float LeftOffset(const Transform& transform) {
    // The pivot's share of the width lies left of the position: position 10, pivot .5 and
    // sizeDelta -40 give 10 + 20 = 30 on the left and 30 - 40 = -10 on the right.
    const Anchoring& place = transform.anchoring();
    return place.anchoredPosition.x - place.pivot.x * place.sizeDelta.x;
}
static float RightOffset(const Transform& transform) {
    return LeftOffset(transform) + transform.anchoring().sizeDelta.x;
}

static void SetLeftOffset(Transform& transform, float left) {
    Anchoring place = transform.anchoring();
    // The width comes first, since the position is worked out from it. Moving that left edge from
    // 30 to 10 gives a sizeDelta of -20 and a position of 0, and the right edge stays at -10.
    place.sizeDelta.x = RightOffset(transform) - left;
    place.anchoredPosition.x = left + place.pivot.x * place.sizeDelta.x;
    transform.SetAnchoring(place);
}

void KibboDivisionBar::SetUp(int division) {
    SetIcon(division);
    SetBackground(division);
    SetTitle(division);
}

void KibboDivisionBar::SetBackground(int division) {
    if (auto* band = FindChild<Image>(*this, "Background")) band->color = KibboDefs::GetDivisionColor(division);
}

// Without an icon the title stands in the middle and the band begins further left.
void KibboDivisionBar::SetTitle(int division) {
    SetTitle(TextDefs::GetKibboDivisionText(division).value_or(""));
    SceneObject* title = FindChild(*this, "Background/Title");
    if (!title) return;
    Transform& text = title->transform();
    // Measured once, before the first move; afterwards the edge may be the one set for division 1.
    if (!_textOffsetMinLeftDefault) _textOffsetMinLeftDefault = LeftOffset(text);
    SetLeftOffset(text, division == 1 ? std::abs(RightOffset(text)) : *_textOffsetMinLeftDefault);
    SetLeftOffset(FindChild(*this, "Background")->transform(), iconWidth() * (division == 1 ? .25f : .5f));
}

void KibboDivisionBar::SetTitle(const std::string& divisionText) {
    SetChildText(*this, "Background/Title", divisionText);
}
