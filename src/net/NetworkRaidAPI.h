#pragma once

#include "content/multiplayer/MPRaidBossPendingResult.h"
#include "engine/core/Component.h"
#include "engine/core/Event.h"
#include "net/NetworkPromotionAPI.h"
#include "net/NetworkRoomAPI.h"
#include "net/wire/RaidBoss.h"

// What a raid is worth: its ranking, the rewards of its places, and those that finished raids owe. The bosses themselves
// are in NetworkRoomAPI.
class NetworkRaidAPI : public Component {
public:
    explicit NetworkRaidAPI(NetworkHTTP& http) : _http(http) {}

    std::vector<RaidRewardTier> rewardTiers;  // of the running raid
    std::vector<MPRaidBossPendingResult> pendingResults;  // the oldest first

    Event<> PendingResultsAvailableEvent;

    void RequestPendingResults();
    // The first places and those around the player's. Silent if that can't be learnt.
    void RequestScores(Callback<std::vector<MPRaidBossLeaderboardEntry>> callback);
    // The player has the rewards when the callback hears of them; there are some for NONE alone.
    void ClaimRewards(const std::string& eventId, Callback<RewardList, eSocialRewardsError> callback);

    void OnCreate() override;

private:
    void RewardBracketsHandler(const std::vector<Wire::Value>& rows) { rewardTiers = RaidRewardTier::Parse(rows); }

    static constexpr int kLeaderboardRange = 6;

    NetworkHTTP& _http;
};
