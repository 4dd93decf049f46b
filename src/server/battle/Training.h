#pragma once

#include "content/KibboData.h"
#include "content/multiplayer/MPBattleTurnOpponentData.h"

// What Kibbos learn by fighting.
class Training {
public:
    // Answers with the steps of its experience. The attacks that its new levels offer are added to the lessons: its
    // owner decides about them after the battle.
    static MPKibboXpData Grow(KibboData& kibbo, int xp, MPAttacksToLearnData& lessons);
};
