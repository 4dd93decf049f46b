/*
 * Sets up and removes the definitions for online play as one group. Both methods go through the
 * same six classes in the same order, so a class added to one belongs in the other too.
 */
#include "multiplayer/data/MPGameDefs.h"

#include "multiplayer/data/MPAttackDefs.h"
#include "multiplayer/data/MPItemDefs.h"
#include "multiplayer/data/MPKibboDefs.h"
#include "multiplayer/data/MPPlayerAvatarDefs.h"
#include "multiplayer/data/MPRecipeDefs.h"
#include "multiplayer/data/MPWorldDefs.h"

void MPGameDefs::SetUpDefs() {
    MPPlayerAvatarDefs::SetUp();
    MPKibboDefs::SetUp();
    MPAttackDefs::SetUp();
    MPItemDefs::SetUp();
    MPRecipeDefs::SetUp();
    MPWorldDefs::SetUp();
}

void MPGameDefs::RemoveDefs() {
    MPPlayerAvatarDefs::Remove();
    MPKibboDefs::Remove();
    MPAttackDefs::Remove();
    MPItemDefs::Remove();
    MPRecipeDefs::Remove();
    MPWorldDefs::Remove();
}
