#pragma once

#include "app/AssetBundleDefs.h"

// The face of a Kibbo with so many of its hit points left. It turns when the heart beside the bar does.
constexpr eMood MoodForHP(int hp, int hpStat) {
    return hp < 1 ? eMood::FAINTED : hp * 4 <= hpStat ? eMood::HURT : eMood::NONE;
}
