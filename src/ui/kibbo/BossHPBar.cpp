#include "ui/kibbo/BossHPBar.h"

#include <cmath>

#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "ui/Child.h"

REGISTER_COMPONENT(BossHPBar);

void BossHPBar::SetHPMax(int healthbarsMax, float hpMaxTotal, int hpCurrentTotal) {
    _barsMax = std::max(1, healthbarsMax);
    _hpMaxTotal = hpMaxTotal;
    SetHP(static_cast<float>(hpCurrentTotal));
}

// A bar that has just been emptied gives way to the next full one; only the last one shows empty.
void BossHPBar::SetHP(float newHPCurrentTotal) {
    _hpCurrentTotal = newHPCurrentTotal;
    // Less than half a point above a full bar is rounding, not another bar.
    const int barsRemaining = static_cast<int>(std::ceil((_hpCurrentTotal - .5f) / hpPerBar()));
    const float below = static_cast<float>(barsRemaining - 1) * hpPerBar();
    _hpCurrentBar = barsRemaining < 1 ? 0 : std::min(_hpCurrentTotal - below, hpPerBar());
    SetChildText(*this, "Label", Format(TextDefs::RAID_BOSS_HEALTH_BARS(), barsRemaining));
    ShowFill(_hpCurrentBar / hpPerBar());
}

Steps BossHPBar::SetHPWithTween(float newHPCurrentTotal) {
    float remainingDmg = std::max(0.0f, _hpCurrentTotal - newHPCurrentTotal);
    while (remainingDmg > 0 && _hpCurrentBar > 0) {
        const float chunk = std::min(remainingDmg, _hpCurrentBar);
        remainingDmg -= chunk;
        co_await Animate([this] { return _hpCurrentTotal; }, [this](float total) { SetHP(total); },
                         _hpCurrentTotal - chunk, (_hpCurrentBar - chunk) / hpPerBar())
            .Done();
    }
}
