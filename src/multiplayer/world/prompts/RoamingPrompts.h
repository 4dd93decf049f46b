#pragma once

#include "multiplayer/world/prompts/EventPrompts.h"

// The chase after a roaming Kibbo.
class RoamingPrompts : public EventPrompts {
public:
    void AttemptToShowMovingKibbosFTUE();
    // Answers whether the host congratulates.
    bool CheckIfMovingKibbosRewardHasBeenClaimed();
};
