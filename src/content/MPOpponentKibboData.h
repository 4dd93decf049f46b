#pragma once

#include <string>

#include "content/NodeData.h"
#include "content/RewardData.h"

// One Kibbo of a player online, as the server knows it. Its `id` is the species.
struct MPOpponentKibboData : NodeData {
    std::string netId;  // of this very Kibbo
    int level = 0;
    int xp = 0;
    int xpLower = 0;  // the level's bounds
    int xpUpper = 0;
    int hp = 0;
    int hpStat = 0;
    int evolutionPoints = 0;
    bool isPoisoned = false;
    bool isParalysed = false;
    bool isLocked = false;       // by its owner
    bool isTradeLocked = false;  // offered in a trade
    std::string fight_pit_id;    // where it fights, if anywhere
    KibboVariant variant = KibboVariant::Normal;

    bool isFainted() const { return hp < 1; }
};
