#pragma once

#include "content/KibboData.h"
#include "content/multiplayer/MPBattleTurnOpponentData.h"

// What Kibbos learn as they grow.
class Training {
public:
    // The attacks that the Kibbo can learn at its level, as it is reached.
    static std::vector<std::string> Lessons(const KibboData& kibbo);
    // Answers with the steps of its experience. The attacks that its new levels offer are added to the lessons: its
    // owner decides about them after the battle.
    static MPKibboXpData Grow(KibboData& kibbo, int xp, MPAttacksToLearnData& lessons);
};
