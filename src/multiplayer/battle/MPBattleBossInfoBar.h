#pragma once

#include "multiplayer/battle/MPBattleInfoBar.h"

class BossHPBar;

// The bar of a raid boss, whose health takes several bars. Its band tells how bad it is.
class MPBattleBossInfoBar : public MPBattleInfoBar {
public:
    void SetAll(const MPBattleOpponent& side, const MPOpponentKibboData& kibbo) override;
    void SetHPMax(int hpMax, int hp) override;
    Steps SetHPWithTween(int newHP) override;

private:
    BossHPBar& HPBar() const;

    int _maxHealthbars = 1;
};
