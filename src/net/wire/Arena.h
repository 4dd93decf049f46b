/*
 * Pairs each request about the arena's seasons with the reply it gets: `kRequest` says where it
 * goes, `Reply` what to read, and WIRE_FIELDS which members travel. Scores, energy, brackets and
 * claims are asked for by a season's `event_id`; the lists of seasons and of pending rewards need
 * none.
 */
#pragma once

#include "net/wire/Events.h"
#include "net/wire/Request.h"

// The arena's seasons. The battles themselves: FightArenaBot in Battle.h.

struct MPArenaListResponse {
    std::vector<Wire::Value> events;  // as MPArenaEventData takes them
    WIRE_FIELDS(events)
};
struct GetArenas {
    static constexpr Request kRequest{.path = "/arena/events/list", .asks = true};
    using Reply = MPArenaListResponse;
    WIRE_FIELDS()
};

struct ArenaLeaderboardResponse {
    std::string id;
    std::vector<Wire::Value> results;  // as MPArenaLeaderboardEntry takes them
    int promotion_trophy_amount = 0, relegation_trophy_amount = 0;
    WIRE_FIELDS(id, results, promotion_trophy_amount, relegation_trophy_amount)
};
struct GetArenaScores {
    static constexpr Request kRequest{.path = "/arena/scores/list", .asks = true};
    using Reply = ArenaLeaderboardResponse;
    std::string event_id;
    bool should_add_bots = false;
    WIRE_FIELDS(event_id, should_add_bots)
};

// Doesn't name its season, so whoever asked must remember the `event_id`. An amount of 0 is also
// what a record holds before it is read.
struct ArenaEnergyResponse {
    int energy_amount = 0;
    Wire::Moment energy_time;  // when it was last refilled
    WIRE_FIELDS(energy_amount, energy_time)
};
struct GetArenaEnergy {
    static constexpr Request kRequest{.path = "/arena/energy/fetch", .asks = true};
    using Reply = ArenaEnergyResponse;
    std::string event_id;
    WIRE_FIELDS(event_id)
};

// Like the energy, comes without the season's id.
struct ArenaRewardsResponse {
    std::vector<Wire::Value> rewards;  // brackets
    WIRE_FIELDS(rewards)
};
struct GetArenaRewards {
    static constexpr Request kRequest{.path = "/arena/rewards/list", .asks = true};
    using Reply = ArenaRewardsResponse;
    std::string event_id;
    WIRE_FIELDS(event_id)
};

// What finished seasons owe the player.
struct ArenaPendingRewardsResponse {
    std::vector<Wire::Value> result;  // as MPArenaPendingRewards takes them; of a claim, the rewards themselves
    WIRE_FIELDS(result)
};
// Names no season, so one answer can cover several; claiming then goes season by season.
struct GetPendingArenaRewards {
    static constexpr Request kRequest{.path = "/arena/rewards/pending/list", .asks = true};
    using Reply = ArenaPendingRewardsResponse;
    WIRE_FIELDS()
};
// Answers in the same record as the pending list, so the reader must know which of the two was
// asked.
struct ClaimArenaRewards {
    static constexpr Request kRequest{"/arena/rewards/claim", eSessionKey::FIRST, true};
    using Reply = ArenaPendingRewardsResponse;
    std::string event_id;
    WIRE_FIELDS(event_id)
};
