/*
 * Shows health as numbers and as a fill, with a trail that follows later if there is one. SetHP
 * sets both at once, and SetHPWithTween calls it for every step.
 */
#include "ui/kibbo/KibboHPBar.h"

#include <cmath>

#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "ui/Child.h"

REGISTER_COMPONENT(KibboHPBar);

void KibboHPBar::OnCreate() {
    HPBarBase::OnCreate();
    _trail = FindChild<Image>(*this, "Trail");
}

void KibboHPBar::SetHPMax(float hpMax, int hp) {
    _hpMax = hpMax;
    if (hp < 0) return;
    SetHP(static_cast<float>(hp));
    // The trail jumps along, so that a newly set bar shows no loss.
    if (_trail) _trail->fillAmount = fillAmount();
}

void KibboHPBar::SetHP(float newHP) {
    _hp = newHP;
    // Rounded up, so that .4 of a point still reads as 1.
    SetChildText(*this, "Label", Format(TextDefs::KIBBO_STAT_HP_VALUE, static_cast<int>(std::ceil(_hp)), _hpMax));
    ShowFill(_hp / _hpMax);
}

Steps KibboHPBar::SetHPWithTween(float newHP) {
    if (newHP == _hp) co_return;
    co_await Animate([this] { return _hp; }, [this](float hp) { SetHP(hp); }, newHP, newHP / _hpMax).Done();
    // Starts once the fill has arrived and isn't waited for, so the caller goes on while the trail
    // catches up.
    if (_trail)
        To<float>(
            this, [this] { return _trail->fillAmount; }, [this](float part) { _trail->fillAmount = part; },
            fillAmount(), .3f);
}
