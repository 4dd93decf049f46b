/*
 * Sets up and removes the definition tables of the online worlds in one go. Both calls go through
 * the shared tables in the same order.
 */
#include "content/multiplayer/MPGameDefs.h"

#include "content/PlayerAvatarDefs.h"
#include "content/multiplayer/MPAttackDefs.h"
#include "content/multiplayer/MPItemDefs.h"
#include "content/multiplayer/MPKibboDefs.h"
#include "content/multiplayer/MPPlayerAvatarDefs.h"
#include "content/multiplayer/MPRaidBossDefs.h"
#include "content/multiplayer/MPRecipeDefs.h"
#include "content/multiplayer/MPWorldDefs.h"

void MPGameDefs::SetUpDefs() {
    PlayerAvatarDefs::SetUp();  // avatars of either mode can be worn in both
    MPPlayerAvatarDefs::SetUp();
    MPKibboDefs::SetUp();
    MPAttackDefs::SetUp();
    MPItemDefs::SetUp();
    MPRaidBossDefs::SetUp();
    MPRecipeDefs::SetUp();
    MPWorldDefs::SetUp();
}

// PlayerAvatarDefs is left standing here: its avatars are worn in both modes, so it doesn't go
// with the online tables.
void MPGameDefs::RemoveDefs() {
    MPPlayerAvatarDefs::Remove();
    MPKibboDefs::Remove();
    MPAttackDefs::Remove();
    MPItemDefs::Remove();
    MPRaidBossDefs::Remove();
    MPRecipeDefs::Remove();
    MPWorldDefs::Remove();
}
