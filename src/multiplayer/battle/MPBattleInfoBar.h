#pragma once

#include "battle/stage/BattleInfoBar.h"
#include "content/multiplayer/MPBattleOpponent.h"

// What the player sees of an online Kibbo on the field.
class MPBattleInfoBar : public BattleInfoBar {
public:
    // Everything, for any of the side's Kibbos.
    virtual void SetAll(const MPBattleOpponent& side, const MPOpponentKibboData& kibbo);
    virtual void SetParty(const MPOpponentData&) {}

protected:
    MPBattleInfoBar() : BattleInfoBar(-620) {}
};
