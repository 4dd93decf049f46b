#pragma once

#include <vector>

#include "content/AttackData.h"
#include "content/RewardData.h"
#include "content/Species.h"

// What a page tells of one Kibbo, in either game mode. What only one mode knows stays empty in the other.
struct KibboFacts {
    struct Attack {
        const AttackData* data = nullptr;  // null: an empty slot
        int usesLeft = 0;
    };
    struct Growth {
        int points = 0, required = 0;
    };

    Species species;
    KibboVariant variant = KibboVariant::Normal;
    int level = 1, xp = 0, xpFrom = 0, xpTo = 1;
    int hp = 0, hpStat = 0, attackStat = 0, defenceStat = 0, speedStat = 0;
    bool isPoisoned = false, isParalysed = false, isAtBootcamp = false;
    bool isLocked = false, isInTrade = false, isInArena = false;
    std::vector<Attack> attacks;  // by slot
    std::optional<int> dimension;
    std::optional<Growth> growth;
};
