#pragma once

#include <memory>

#include "app/StateInfo.h"

struct MPBattleTurnOpponentData;

// The road from an online battle back into the world. It leads past what the battle has brought, in this order: attacks to
// learn, rewards, the player's level, an advert on offer.
class AfterBattle {
public:
    // Opens what comes next. `origin` names the screens of this road that the player has seen; the battle begins it with
    // BATTLE.
    static void GoOn(eStateOrigin origin, const std::shared_ptr<MPBattleTurnOpponentData>& brought);
};
