#pragma once

#include "multiplayer/battle/MPBattleInfoBar.h"

class KibboHPBar;

// The bar of everybody but a raid boss.
class MPBattleKibboInfoBar : public MPBattleInfoBar {
public:
    void SetAll(const MPBattleOpponent& side, const MPOpponentKibboData& kibbo) override;
    void SetHPMax(int hpMax, int hp) override;
    Steps SetHPWithTween(int newHP) override;
    void SetParty(const MPOpponentData& opponent) override;

private:
    KibboHPBar& HPBar() const;
};
