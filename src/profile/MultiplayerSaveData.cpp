#include "profile/MultiplayerSaveData.h"

bool MultiplayerSaveData::PlayerInMovingKibbosEvent(const std::optional<std::string>& activeEventId) const {
    return MovingKibbosShardId != "UNKNOWN" && activeEventId == MovingKibbosEventId;
}

void MultiplayerSaveData::BeginRaid(const std::string& eventId, const std::string& shardId) {
    RaidBossShardId = shardId;
    if (std::exchange(raidEventId, eventId) == eventId) return;
    raidBattleCount = raidBattleDamage = 0;
    RaidBossTierId = -1;
}

void MultiplayerSaveData::UpdateToVersion(int version) {
    if (version == 12) ResetSeenChallenges();
}

void MultiplayerSaveData::SetDefaultArenaFtue() {
    ftueArenaId.reset();
    hasCompletedArenaBuildingNavigationFtue = hasCompletedAFirstEnterArenaFtue = hasCompletedArenaEditTeamFtue =
        hasCompletedArenaStartBattleFtue = hasCompletedNotFullTeamBattleFtue = hasCompletedKibboPadFtue =
            hasCompletedTutorialBattleFtue = hasCompletedAfterBattleFtue = false;
}
