/*
 * Describes places in rankings, with a common base and one type each for the arena and the raid
 * boss. Each Fields list ties members to their keys.
 */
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

// Give writes the object with id and variant, even if the Kibbo was read from a bare id.
struct ArenaLeaderboardKibbo {
    std::string id;  // the species
    KibboVariant variant = KibboVariant::Normal;

    // An older form is the id alone.
    void Take(const Wire::Value& told);
    Wire::Value Give() const;
};

struct MPArenaLeaderboardEntry : MPLeaderboardEntry {
    std::vector<ArenaLeaderboardKibbo> team;
    int shard = 0;
    int target = 0;      // the score that wins more
    int rewardRank = 0;  // of the bracket, from 1

    template <class Self, class Visit>
    static void Fields(Self& self, Visit&& visit) {
        // This Fields hides the one of the base, so the common keys have to be visited explicitly.
        MPLeaderboardEntry::Fields(self, visit);
        visit("team", self.team);
        visit("shard_id", self.shard);
        visit("target", self.target);
        visit("reward_rank", self.rewardRank);
    }
    void SetFromDict(const Wire::Value& dict);
};

// Has no Fields of its own: rows are read with the inherited keys, and Read adds the event id.
struct MPRaidBossLeaderboardEntry : MPLeaderboardEntry {
    std::string eventId;

    static std::vector<MPRaidBossLeaderboardEntry> Read(const std::string& eventId, const Wire::Value& rows);
};
