#include "app/MPSharedStateInfo.h"

void MPSharedStateInfo::ResetAll(bool excludeWorld) {
    if (!excludeWorld) worldInfo.reset();
    serverMessage.reset();
    entranceInfo.reset();
    registrationInfo.reset();
    battleInfo.reset();
    partyInfo.reset();
    kibbodexInfo.reset();
    kibbodexEntryInfo.reset();
    kibboStatsInfo.reset();
    bagInfo.reset();
    rewardInfo.reset();
    storageDecksInfo.reset();
    learnAttacksInfo.reset();
    playerLevelInfo.reset();
    labsInfo.reset();
    friendInfo.reset();
    worldMapInfo.reset();
    videoRewardGlimmetInfo.reset();
    arenaInfo.reset();
}
