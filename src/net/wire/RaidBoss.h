#pragma once

#include "net/wire/Events.h"
#include "net/wire/Request.h"

// Raid bosses, whom all players of a shard fight together.

struct ReceiveRaidRewardsResponse {
    std::vector<Wire::Value> result;
    WIRE_FIELDS(result)
};
struct GetPendingRaidRewards {
    static constexpr Request kRequest{"/event/pendingRewards"};
    using Reply = ReceiveRaidRewardsResponse;
    WIRE_FIELDS()
};
