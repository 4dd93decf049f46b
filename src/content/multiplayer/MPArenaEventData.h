#pragma once

#include "content/multiplayer/MPRewardTiers.h"

enum class eArenaPhase { NONE, NOT_STARTED, ACTIVE, GRACE_NO_NEW_BATTLES, GRACE_KICKOUT, COOLDOWN, ENDED };

// A season of the arena.
struct MPArenaEventData {
    std::string id;
    eArenaPhase phase = eArenaPhase::NONE;
    Wire::Moment nextStateTimestamp, rewardsTimestamp;
    int startingEnergy = 0, maxEnergy = 0;
    int energyRefilTimeMinutes = -1, battleEnergyCost = -1;
    int battlePremiumEnergyCost = -1;  // coupons
    bool maintenancePending = false;

    // What is left of the phase and until the rewards travels in milliseconds, beside the server's time.
    struct Countdowns {
        Wire::Moment data_time;
        std::int64_t phase_time_remaining = 0, reward_time_remaining = 0;
        WIRE_FIELDS(data_time, phase_time_remaining, reward_time_remaining)
    };

    template <class Self, class Visit>
    static void Fields(Self& self, Visit&& visit) {
        visit("event_id", self.id);
        visit("current_phase", Wire::AnyCase(self.phase));
        visit("starting_energy", self.startingEnergy);
        visit("max_regen_energy", self.maxEnergy);
        visit("energy_refill_time_minutes", self.energyRefilTimeMinutes);
        visit("battle_energy_cost", self.battleEnergyCost);
        visit("battle_premium_energy_cost", self.battlePremiumEnergyCost);
        visit("maintenance", self.maintenancePending);
    }
    void SetFromDict(const Wire::Value& dict);
    // As the server tells it at this time.
    Wire::Value Give(double now) const;

    bool IsInGrace() const {
        return phase == eArenaPhase::GRACE_NO_NEW_BATTLES || phase == eArenaPhase::GRACE_KICKOUT;
    }
};

// What a finished season owes the player.
struct MPArenaPendingRewards {
    std::string id;
    int rank = -1;
    std::shared_ptr<MPArenaEventData> eventData;
    std::vector<ArenaRewardTier> rewardTiers;

    void SetFromDict(const Wire::Value& dict);
};
