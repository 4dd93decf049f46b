#pragma once

#include "content/multiplayer/MPLeaderboardEntry.h"
#include "content/multiplayer/MPRaidBossData.h"
#include "server/events/RaidRules.h"

// The latest raid of a shard.
struct Raid {
    std::string id;  // of the event; empty before the first
    int number = 0;  // grows by one with each
    eRaidBossState state = eRaidBossState::INACTIVE;
    int threat = 0;         // more than last time if the boss was beaten, less if it got away
    int health = 0;         // at the start
    int damage = 0;         // by players
    double begins = 0, ends = 0;  // while the boss can be hurt
    double beaten = 0;            // when it was, if so
    WIRE_FIELDS(id, number, state, threat, health, damage, begins, ends, beaten)

    // ---- What the helpers have done by then. It follows from the time alone, so it goes on without a server.

    std::vector<int> HelpersDamage(const RaidRules::Helpers& helpers, double time) const;
    int HealthLeft(const RaidRules::Helpers& helpers, double time) const;
    // Their next hit after that time.
    double NextHit(const RaidRules::Helpers& helpers, double time) const;

private:
    int HitsBy(const RaidRules::Helpers& helpers, double time) const;
};

// A player of a shard, and what they have done in the latest raid.
struct RaidFighter {
    std::string shard;
    std::string raid;
    int damage = 0;
    int permits = 0;        // given
    std::string paid_with;  // only in records of before `Unfinished` kept it: "permits" or "coupons"
    WIRE_FIELDS(shard, raid, damage, permits, paid_with)
};
