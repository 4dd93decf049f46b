/*
 * Hands an attack's display data to the button at an index, which must be a BattleAttackBtn.
 */
#include "ui/BattleAttackMenu.h"

#include "engine/templates/ComponentType.h"
#include "ui/BattleAttackBtn.h"

REGISTER_COMPONENT(BattleAttackMenu);

void BattleAttackMenu::SetUpBtn(int index, const AttackDisplayInfo& displayInfo, bool showRemainingPP) {
    static_cast<BattleAttackBtn&>(Btn(index)).SetUp(displayInfo, showRemainingPP);
}
