#pragma once

#include <string>
#include <vector>

#include "content/RewardData.h"

// A place in a ranking.
struct MPLeaderboardEntry {
    int ranking = 0;
    std::string name;
    std::string avatarId;
    int score = 0;
    bool isLocalPlayer = false;
};

struct ArenaLeaderboardKibbo {
    std::string id;
    KibboVariant variant = KibboVariant::Normal;
};

struct MPArenaLeaderboardEntry : MPLeaderboardEntry {
    std::vector<ArenaLeaderboardKibbo> team;
};

struct MPRaidBossLeaderboardEntry : MPLeaderboardEntry {
    std::string eventId;
};
