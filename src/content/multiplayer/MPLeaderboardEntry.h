#pragma once

#include <string>
#include <vector>

#include "content/RewardData.h"
#include "content/Wire.h"

// A place in a ranking.
struct MPLeaderboardEntry {
    int ranking = 1;
    std::string name;
    std::string avatarId;
    int score = 0;
    bool isLocalPlayer = false;

    template <class Self, class Visit>
    static void Fields(Self& self, Visit&& visit) {
        visit("rank_id", self.ranking);
        visit("username", self.name);
        visit("avatar", self.avatarId);
        visit("score", self.score);
        visit("is_player", self.isLocalPlayer);
    }
    int scoreClamped() const { return std::max(score, 0); }
};

struct ArenaLeaderboardKibbo {
    std::string id;  // the species
    KibboVariant variant = KibboVariant::Normal;

    // An older form is the id alone.
    void Take(const Wire::Value& told) {
        Wire::Take(told.is_object() ? told.value("id", Wire::Value()) : told, id);
        if (told.is_object() && told.contains("variant")) Wire::Take(told["variant"], variant);
    }
    Wire::Value Give() const { return {{"id", id}, {"variant", NameOf(variant)}}; }
};

struct MPArenaLeaderboardEntry : MPLeaderboardEntry {
    std::vector<ArenaLeaderboardKibbo> team;
    int shard = 0;
    int target = 0;      // the score that wins more
    int rewardRank = 0;  // of the bracket, from 1

    template <class Self, class Visit>
    static void Fields(Self& self, Visit&& visit) {
        MPLeaderboardEntry::Fields(self, visit);
        visit("team", self.team);
        visit("shard_id", self.shard);
        visit("target", self.target);
        visit("reward_rank", self.rewardRank);
    }
    void SetFromDict(const Wire::Value& dict) {
        Wire::Read(dict, *this);
        std::vector<bool> shiny;  // the older form has it beside the team
        if (dict.contains("shiny_team"))
            for (const Wire::Value& is : dict["shiny_team"]) shiny.push_back(is == true);
        for (std::size_t i = 0; i < std::min(shiny.size(), team.size()); ++i)
            team[i].variant = shiny[i] ? KibboVariant::Shiny : KibboVariant::Normal;
    }
};

struct MPRaidBossLeaderboardEntry : MPLeaderboardEntry {
    std::string eventId;

    static std::vector<MPRaidBossLeaderboardEntry> Read(const std::string& eventId, const Wire::Value& rows) {
        std::vector<MPRaidBossLeaderboardEntry> entries;
        Wire::Take(rows, entries);
        for (MPRaidBossLeaderboardEntry& entry : entries) entry.eventId = eventId;
        return entries;
    }
};
