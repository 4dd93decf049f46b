#pragma once

#include "content/Currency.h"
#include "content/Wire.h"

enum class eMovingKibbosPhase { ACTIVE, GRACE, END, ERROR };

// One of the two ways to take part in the chase after a roaming Kibbo.
struct MPMovingKibbosModeData {
    // Currencies travel as plurals: "coins".
    struct Plural {
        eCurrencyType currency = eCurrencyType::COIN;
        void Take(const Wire::Value& value);
        Wire::Value Give() const;
    };

    std::string ModeID;
    int EntryCost = 0;
    Plural Currency;
    int Dimensions = 0;  // that the Kibbo may go to
    float ShinyChance = 0, PulsingChance = 0;

    template <class Self, class Visit>
    static void Fields(Self& self, Visit&& visit) {
        visit("mode_id", self.ModeID);
        visit("cost_of_entry", self.EntryCost);
        visit("currency", self.Currency);
        visit("dimensions_available", self.Dimensions);
        visit("shiny_reward_chance", self.ShinyChance);
        visit("pulsing_reward_chance", self.PulsingChance);
    }
};

// The chase after a roaming Kibbo.
struct MPMovingKibbosData {
    std::string eventID, rewardKibboID;
    Wire::Moment activeTime, graceTime, endTime;
    int cycleDuration = 0;  // seconds until the Kibbo moves on
    eMovingKibbosPhase phase = eMovingKibbosPhase::ACTIVE;
    bool maintenance = false;
    MPMovingKibbosModeData easyMode, hardMode;

    template <class Self, class Visit>
    static void Fields(Self& self, Visit&& visit) {
        visit("event_id", self.eventID);
        visit("reward_kibbo_id", self.rewardKibboID);
        visit("active_start", self.activeTime);
        visit("grace_start", self.graceTime);
        visit("event_end", self.endTime);
        visit("cycle_duration", self.cycleDuration);
        visit("phase", Wire::AnyCase(self.phase));
        visit("maintenance", self.maintenance);
        visit("easy_mode", self.easyMode);
        visit("hard_mode", self.hardMode);
    }
    double ActiveStartTime() const { return activeTime.seconds; }
    double ActiveEndTime() const { return endTime.seconds; }
    const std::string& EventID() const { return eventID; }
};
