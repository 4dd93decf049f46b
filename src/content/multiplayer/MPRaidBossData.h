/*
 * Describes a raid boss on the wire and in memory, as an opponent with fields of its own. Fields
 * pairs the wire's names with the members, SetFromDict fills them and derives what follows from
 * them, and the questions at the end depend on bossState alone.
 */
#pragma once

#include "content/multiplayer/MPOpponentData.h"

// The questions at the end of MPRaidBossData list states by name, so a new state answers false to
// each of them until it is added there.
enum class eRaidBossState { INACTIVE, BUILD_UP, ACTIVE, GRACE, CLEANUP, BOSS_DEAD, REWARD };

// A boss whom all players of a shard wear down together. Its `netId` is the raid's.
struct MPRaidBossData : MPOpponentData {
    std::string boss_id, shard_id;
    std::string spawn_location;  // "x,z"
    int initialHealth = 0, totalDamageDone = 0, currentHealth = 0, healthBars = 0;
    int worldId = 0;
    int threatLevel = 0;
    int permitBuyIn = 0, ticketBuyIn = 0;  // a fight costs permits or coupons
    int permitStart = 0;                   // permits that everybody begins with
    eRaidBossState bossState = eRaidBossState::INACTIVE;
    Wire::Moment nextStateTimestamp;

    MPRaidBossData() = default;
    // Names its class because a virtual call from a constructor wouldn't reach an override further
    // down anyway.
    explicit MPRaidBossData(const Wire::Value& dict) { MPRaidBossData::SetFromDict(dict, true, true); }

    template <class Self, class Visit>
    static void Fields(Self& self, Visit&& visit) {
        // Uses the same visitor, so the opponent's fields and the boss's go through one visit.
        MPOpponentData::Fields(self, visit);
        visit("raid_event_id", self.netId);
        visit("boss_id", self.boss_id);
        visit("asset_id", self.assetId);
        visit("spawn_location", self.spawn_location);
        visit("world_id", self.worldId);
        visit("threat_lvl", self.threatLevel);
        visit("current_health", self.currentHealth);
        visit("initial_health", self.initialHealth);
        visit("max_health_bars", self.healthBars);
        visit("total_damage", self.totalDamageDone);
        visit("current_state", Wire::AnyCase(self.bossState, eRaidBossState::INACTIVE));
        visit("event_state_next_timestamp", self.nextStateTimestamp);
        visit("permit_buy_in", self.permitBuyIn);
        visit("ticket_buy_in", self.ticketBuyIn);
        visit("permit_start", self.permitStart);
        visit("shard_id", self.shard_id);
    }
    void SetFromDict(const Wire::Value& dict, bool clearKibboies, bool clearItems) override;

    bool isDisplayingAsActive() const {
        return bossState == eRaidBossState::ACTIVE || bossState == eRaidBossState::GRACE;
    }
    bool canDisplayFtue() const { return isDisplayingAsActive() || bossState == eRaidBossState::BUILD_UP; }
    // BOSS_DEAD and CLEANUP, the states that a pending result sets, don't count as finished here.
    bool isInFinishedState() const {
        return bossState == eRaidBossState::INACTIVE || bossState == eRaidBossState::REWARD;
    }
};
