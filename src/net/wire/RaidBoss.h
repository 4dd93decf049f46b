#pragma once

#include "net/wire/Events.h"
#include "net/wire/Request.h"

// Raid bosses, whom all players of a shard fight together. The battles themselves: FightRaidBoss in Battle.h; what the
// places in the ranking win: GetRewardBrackets in Room.h.

struct RaidScoresResponse {
    std::string event_id;
    std::vector<Wire::Value> results;  // as MPRaidBossLeaderboardEntry takes them
    WIRE_FIELDS(event_id, results)
};
struct GetRaidScores {
    static constexpr Request kRequest{.path = "/shard/scores", .asks = true};
    using Reply = RaidScoresResponse;
    int range = 6;  // places around the player's
    WIRE_FIELDS(range)
};

// What finished raids owe the player.
struct ReceiveRaidRewardsResponse {
    std::vector<Wire::Value> result;  // of a claim, the rewards themselves
    WIRE_FIELDS(result)
};
struct GetPendingRaidRewards {
    static constexpr Request kRequest{.path = "/event/pendingRewards", .asks = true};
    using Reply = ReceiveRaidRewardsResponse;
    WIRE_FIELDS()
};
struct ClaimRaidRewards {
    static constexpr Request kRequest{"/event/claimRewards", eSessionKey::FIRST, true};
    using Reply = ReceiveRaidRewardsResponse;
    std::string event_id;
    WIRE_FIELDS(event_id)
};
