#pragma once

#include "battle/stage/BattleKeys.h"

// Keys for all that can be pressed in a battle. While a turn plays they hurry it on instead, unless the player has the
// feelings open.
class MPBattleKeys : public BattleKeys {
private:
    std::vector<SceneObject*> Choices() const override;
};
