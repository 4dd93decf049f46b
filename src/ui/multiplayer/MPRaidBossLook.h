#pragma once

#include <memory>
#include <string>

#include "engine/core/Color.h"

class Sprite;

// The first three places of a raid are gold, silver and bronze.
struct MPRaidBossLook {
    static constexpr int kSpecialRanks = 3;

    const char* cell = nullptr;  // none: the cell's own
    Color rank{0, 0, 0, 1};

    static MPRaidBossLook OfRank(int rank);
    static std::shared_ptr<const Sprite> CellSprite(const std::string& name);
};
