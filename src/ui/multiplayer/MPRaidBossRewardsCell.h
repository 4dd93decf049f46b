#pragma once

#include "content/multiplayer/MPRewardTiers.h"
#include "ui/lists/CellBase.h"

// What some places of a raid's ranking win.
class MPRaidBossRewardsCell : public CellBase {
public:
    void SetUp(const RaidRewardTier& data);
    void SetPlayerHighlight();
    void OnCreate() override;
};
