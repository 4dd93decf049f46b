/*
 * Fills the boss's bar from its raid data and passes health on to a BossHPBar, which is told how
 * many bars the health is spread over.
 */
#include "multiplayer/battle/MPBattleBossInfoBar.h"

#include "content/multiplayer/MPRaidBossData.h"
#include "content/multiplayer/MPRaidBossDefs.h"
#include "engine/templates/ComponentType.h"
#include "ui/Child.h"
#include "ui/kibbo/BossHPBar.h"

REGISTER_COMPONENT(MPBattleBossInfoBar);

BossHPBar& MPBattleBossInfoBar::HPBar() const { return *FindChild<BossHPBar>(*this, "HPBar"); }

void MPBattleBossInfoBar::SetAll(const MPBattleOpponent& side, const MPOpponentKibboData& kibbo) {
    // The side must hold raid boss data: a cast to a reference throws std::bad_cast for anything
    // else.
    const auto& boss = dynamic_cast<const MPRaidBossData&>(*side.opponentData);
    MPBattleInfoBar::SetAll(side, kibbo);
    SetElement(MPRaidBossDefs::ElementType(kibbo.id));
    SetChildText(*this, "DivisionBar/Title", MPRaidBossDefs::Threat(boss.threatLevel));
    // Must be set before SetHPMax, which hands this count to the bar.
    _maxHealthbars = boss.healthBars;
    SetHPMax(boss.initialHealth, boss.currentHealth);
}

void MPBattleBossInfoBar::SetHPMax(int hpMax, int hp) {
    HPBar().SetHPMax(_maxHealthbars, static_cast<float>(hpMax), hp);
}
Steps MPBattleBossInfoBar::SetHPWithTween(int newHP) { return HPBar().SetHPWithTween(static_cast<float>(newHP)); }
