#pragma once

#include "content/multiplayer/MPLeaderboardEntry.h"
#include "content/multiplayer/MPRaidBossData.h"
#include "content/multiplayer/MPRewardTiers.h"

// A raid that is over, and whose rewards the player hasn't collected yet.
struct MPRaidBossPendingResult {
    std::string eventId;
    std::vector<RaidRewardTier> rewardBrackets;
    std::vector<MPRaidBossLeaderboardEntry> highscores;
    MPRaidBossData boss;  // its state: BOSS_DEAD or CLEANUP

    explicit MPRaidBossPendingResult(const Wire::Value& told);
};
