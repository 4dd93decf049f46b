#pragma once

#include "multiplayer/world/prompts/EventPrompts.h"

// The arena: the way to it, and what a season brings.
class ArenaPrompts : public EventPrompts {
public:
    // The player comes from the campaign straight to the arena.
    bool IsOpeningFromCampaign() const;
    // Waits for the seasons, then shows the way or opens the screen.
    Steps OpenFromCampaign();
    // After a battle there.
    void OpenAfterBattle();
    // On entering: begins an unfinished introduction again, and shows where the arena is.
    void ShowHints();
    // Other popups wait until the arena has been shown.
    bool IsCompassDue() const;
};
