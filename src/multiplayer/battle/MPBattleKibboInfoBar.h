#pragma once

#include "multiplayer/battle/MPBattleInfoBar.h"

// The bar of everybody but a raid boss.
class MPBattleKibboInfoBar : public MPBattleInfoBar {
public:
    void SetAll(const MPBattleOpponent& side, const MPOpponentKibboData& kibbo) override;
    void SetParty(const MPOpponentData& opponent) override;
};
