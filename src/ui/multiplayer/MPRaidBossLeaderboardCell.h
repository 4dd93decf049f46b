#pragma once

#include "content/multiplayer/MPLeaderboardEntry.h"
#include "ui/lists/CellBase.h"

// A place in a raid's ranking.
class MPRaidBossLeaderboardCell : public CellBase {
public:
    // The signed-in player's place is remembered, to show next time how it has changed.
    void SetUp(const MPRaidBossLeaderboardEntry& data);
    void OnCreate() override;

private:
    void ShowPositionChange(int change);
};
