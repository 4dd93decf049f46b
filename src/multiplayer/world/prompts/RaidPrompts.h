#pragma once

#include "multiplayer/world/prompts/EventPrompts.h"

// The raid boss: its hints, and the rewards of a raid that is over.
class RaidPrompts : public EventPrompts {
public:
    // After a battle against it.
    void OpenAfterBattle();
    // What messaging has not heard while another screen was open.
    void TrySendBrazeRaidUpdateEvent();
    // Answers whether its rewards wait and the screen opens.
    bool TryPushRaidRewardsState();
};
