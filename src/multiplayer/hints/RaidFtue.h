#pragma once

#include "content/multiplayer/MPRaidBossData.h"

enum class eRaidBossFTUE { POST_BATTLE, EVENT_ALERT, BATTLE, DIMENSION, INITIAL_PERMITS, MORE_PERMITS };

// What newcomers are told of raids, step by step. Each step is told once; the multiplayer record remembers it.
class RaidFtue {
public:
    static bool CanDisplay(eRaidBossFTUE step, const MPRaidBossData& boss);
    // Shows the step over the current screen, which goes on once that has closed.
    static void Display(eRaidBossFTUE step, const MPRaidBossData& boss);
    // With how many permits the player begins: those of earlier raids count, too.
    static int FirstPermits(const MPRaidBossData& boss);
    // Of a raid in a world that isn't open to the player yet, they hear nothing.
    static bool IsWithinReach(const MPRaidBossData& boss);
    // Whether the alert and the permits have been explained.
    static bool HasSeenInfoPanelFtue();
};
