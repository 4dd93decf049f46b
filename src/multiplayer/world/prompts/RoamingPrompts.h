#pragma once

#include "multiplayer/world/prompts/EventPrompts.h"

struct MPMovingKibbosData;
struct TeleportMessage;

// The chase after a roaming Kibbo: its keeper's words, and the Kibbo itself, wherever the player meets it.
class RoamingPrompts : public EventPrompts {
public:
    bool AttemptToShowMovingKibbosFTUE();
    // Answers whether the host congratulates.
    bool CheckIfMovingKibbosRewardHasBeenClaimed();

    void OnStart() override;
    void OnUpdate() override;

private:
    void EventChangedHandler(const MPMovingKibbosData&) { RefreshKibbo(); }
    void PostTeleportHandler(const TeleportMessage&) { RefreshKibbo(); }
    void RefreshKibbo();
    void TellDistance();
    void TellOfTheEnd();
};
