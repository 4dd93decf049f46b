/*
 * Keeps an online attack's data and shows it with its remaining PP.
 */
#include "ui/multiplayer/MPAttackCell.h"

#include "content/multiplayer/MPAttackDefs.h"
#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(MPAttackCell);

void MPAttackCell::SetUp(const MPAttackData& attackData) {
    _data = attackData;
    CellBase::SetUp(attackData.id);
    // For an unknown id the data is kept, but nothing new is shown.
    if (const AttackData* attack = MPAttackDefs::GetData(attackData.id))
        Show(AttackDisplayInfo(*attack, attackData.PP));
}
