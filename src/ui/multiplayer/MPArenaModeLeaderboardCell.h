#pragma once

#include "content/multiplayer/MPLeaderboardEntry.h"
#include "ui/lists/CellBase.h"

// A place in the arena's ranking, with the player's team.
class MPArenaModeLeaderboardCell : public CellBase {
public:
    // `rankDelta`: the places that the signed-in player has won since the last look.
    void SetUp(const MPArenaLeaderboardEntry& data, int rankDelta);
    Steps PlayPopAnimation();

    void OnCreate() override;

protected:
    const char* backgroundSprLocation() const override { return "Pivot/Background"; }
};
