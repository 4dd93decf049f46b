/*
 * Unpacks a finished raid's rewards, scores and boss from one told object.
 */
#include "content/multiplayer/MPRaidBossPendingResult.h"

MPRaidBossPendingResult::MPRaidBossPendingResult(const Wire::Value& told) {
    // Gives null for a missing key or a non-object, so nested lookups need no check in between.
    const auto part = [](const Wire::Value& object, const char* key) {
        return object.is_object() ? object.value(key, Wire::Value()) : Wire::Value();
    };
    // Comes first because the highscores are read with it.
    Wire::Take(part(told, "event_id"), eventId);
    rewardBrackets = RaidRewardTier::Parse(part(told, "rewards"));
    highscores = MPRaidBossLeaderboardEntry::Read(eventId, part(part(told, "scores"), "results"));
    boss = MPRaidBossData(part(told, "event_data"));
    bool isWon = false;
    Wire::Take(part(part(told, "did_win"), "did_win"), isWon);
    // Set after the boss is read, to replace the state from event_data.
    boss.bossState = isWon ? eRaidBossState::BOSS_DEAD : eRaidBossState::CLEANUP;
}
