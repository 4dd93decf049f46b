/*
 * Fills the bar from an online Kibbo's record, with one faint mark for each filled party slot.
 */
#include "multiplayer/battle/MPBattleKibboInfoBar.h"

#include "content/multiplayer/MPKibboDefs.h"
#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(MPBattleKibboInfoBar);

void MPBattleKibboInfoBar::SetAll(const MPBattleOpponent& side, const MPOpponentKibboData& kibbo) {
    MPBattleInfoBar::SetAll(side, kibbo);
    SetElement(MPKibboDefs::ElementType(kibbo.id));
    SetDivision(MPKibboDefs::Division(kibbo.id));
    // The upper bound is kept at least one above the lower, so that the range is never empty: with
    // both at 500 it becomes 501.
    SetXPTarget(kibbo.xpLower, std::max(kibbo.xpUpper, kibbo.xpLower + 1), kibbo.xp);
    SetLevel(kibbo.level);
    SetHPMax(kibbo.hpStat, kibbo.hp);
    SetCaughtIndicator(eCaughtIndicatorType::NONE, false);
    SetParty(*side.opponentData);
}

void MPBattleKibboInfoBar::SetParty(const MPOpponentData& opponent) {
    std::vector<bool> areFainted;
    for (const auto& kibbo : opponent.GetAllPartyKibboDatas())
        if (kibbo) areFainted.push_back(kibbo->isFainted());
    BattleInfoBar::SetParty(areFainted);
}
