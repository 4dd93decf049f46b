/*
 * Makes BattleKeys known to the component system under its name.
 */
#include "battle/stage/BattleKeys.h"

#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(BattleKeys);
