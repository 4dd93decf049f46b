#pragma once

#include "net/wire/Events.h"
#include "net/wire/Request.h"

// The arena's seasons.

struct MPArenaListResponse {
    std::vector<Wire::Value> events;  // as MPArenaEventData takes them
    WIRE_FIELDS(events)
};
struct GetArenas {
    static constexpr Request kRequest{.path = "/arena/events/list", .timeout = 15};
    using Reply = MPArenaListResponse;
    WIRE_FIELDS()
};

struct ArenaPendingRewardsResponse {
    std::vector<Wire::Value> result;
    WIRE_FIELDS(result)
};
struct GetPendingArenaRewards {
    static constexpr Request kRequest{"/arena/rewards/pending/list"};
    using Reply = ArenaPendingRewardsResponse;
    WIRE_FIELDS()
};
