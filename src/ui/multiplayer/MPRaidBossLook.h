#pragma once

#include <memory>
#include <string>

#include "engine/core/Color.h"

class Label;
class Sprite;

// The first three places of a raid are gold, silver and bronze.
struct MPRaidBossLook {
    static constexpr int kSpecialRanks = 3;

    const char* cell = nullptr;  // none: the cell's own
    Color rank{0, 0, 0, 1};
    float rim = 0;  // around the rank, where its colour is much like the cell's

    void PaintRank(Label& label) const;
    static MPRaidBossLook OfRank(int rank);
    static std::shared_ptr<const Sprite> CellSprite(const std::string& name);
};
