/*
 * Fills an online Kibbo's bar with its name and its condition.
 */
#include "multiplayer/battle/MPBattleInfoBar.h"

void MPBattleInfoBar::SetAll(const MPBattleOpponent& side, const MPOpponentKibboData& kibbo) {
    SetName(side.KibboName(kibbo));
    SetStatusBar(KibboCondition(kibbo), false);
}
