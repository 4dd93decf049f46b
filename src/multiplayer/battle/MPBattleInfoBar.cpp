#include "multiplayer/battle/MPBattleInfoBar.h"

#include "ui/Child.h"
#include "ui/kibbo/MPKibboStatusBar.h"

void MPBattleInfoBar::SetAll(const MPBattleOpponent& side, const MPOpponentKibboData& kibbo) {
    SetName(side.KibboName(kibbo));
    SetStatusBar(kibbo, false);
}

void MPBattleInfoBar::SetStatusBar(const MPOpponentKibboData& kibbo, bool withAnim) {
    FindChild<MPKibboStatusBar>(*this, "StatusBar")->SetUp(&kibbo, withAnim);
}
