/*
 * Prepares and clears the slots through which the online screens get their arguments. SetUp fills
 * the two dimension stories where they are missing, and ResetAll empties the slots listed in it,
 * leaving raidBossInfo alone.
 */
#include "app/MPSharedStateInfo.h"

#include "app/DimensionFTUEInfos.h"
#include "profile/SaveDataController.h"

void MPSharedStateInfo::SetUp() {
    static std::optional<std::string> account;
    // exchange stores the current account and returns the previous one. On the first call there is
    // none, which counts as a change too.
    if (std::exchange(account, SavedOnline().secretID) != SavedOnline().secretID) {
        MPGutterGladeFtueInfo.reset();
        MPBramblevoxFtueInfo.reset();
    }
    if (!MPGutterGladeFtueInfo) MPGutterGladeFtueInfo = std::make_shared<MPGutterGladeFTUEInfo>(eStateOrigin::NONE);
    if (!MPBramblevoxFtueInfo) MPBramblevoxFtueInfo = std::make_shared<MPBramblevoxFTUEInfo>(eStateOrigin::NONE);
}

void MPSharedStateInfo::ResetAll(bool excludeWorld) {
    // With excludeWorld true, the world's info outlives the reset.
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
