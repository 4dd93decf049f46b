/*
 * Shows a level as a number and the experience within it as a fill. SetXPTarget sets the range by
 * which SetXP and SetXPWithTween measure, so it has to come before them at each new level.
 */
#include "ui/kibbo/KibboLevelBar.h"

#include <cmath>

#include "content/text/TextDefs.h"
#include "engine/core/Tween.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Image.h"
#include "ui/Child.h"

REGISTER_COMPONENT(KibboLevelBar);

void KibboLevelBar::OnCreate() {
    BaseLocalizationUI::OnCreate();
    SetLabels();
}
void KibboLevelBar::SetLabels() { SetChildText(*this, "LevelHolder/Title", TextDefs::KIBBO_LEVEL_ABBREV()); }
void KibboLevelBar::SetLevel(int level) { SetChildText(*this, "LevelHolder/Label", std::to_string(level)); }
void KibboLevelBar::SetXpHolderActive(bool isActive) { ShowChild(*this, "XPHolder", isActive); }

// The two ends have to differ, as their distance is the divisor: from 100 to 300, an experience of
// 150 fills 50 / 200 = .25.
void KibboLevelBar::SetXPTarget(float xpFrom, float xpTo, int xp) {
    _xpFrom = xpFrom;
    _xpTo = xpTo;
    if (xp >= 0) SetXP(static_cast<float>(xp));
}

void KibboLevelBar::SetXP(float newXP) {
    if (auto* fill = FindChild<Image>(*this, "XPHolder/Fill")) fill->fillAmount = PartOf(newXP);
}

Steps KibboLevelBar::SetXPWithTween(float newXP) {
    auto* fill = FindChild<Image>(*this, "XPHolder/Fill");
    if (!fill) co_return;
    const float part = PartOf(newXP);
    // The distance is also the time in seconds, so the fill moves at the same speed for small and
    // large gains.
    co_await To<float>(
        fill, [fill] { return fill->fillAmount; }, [fill](float value) { fill->fillAmount = value; }, part,
        std::abs(part - fill->fillAmount))
        .SetEase(Ease::Linear)
        .Done();
}
