#pragma once

#include "content/multiplayer/MPRewardTiers.h"
#include "ui/lists/CellBase.h"

// What some places of the arena's ranking win.
class MPArenaModeRewardsCell : public CellBase {
public:
    void SetUpRewards(const ArenaRewardTier& data);
    void CreateRewardEntry(const std::string& assetId, int amount);
    void SetUpEmpty(const std::string& text);
    void SetPlayerHighlight(bool highlight);
    // Steps forward when the player reaches it, and back.
    Steps PlayHalfPopAnimation(bool reverse);

    void OnCreate() override;
};
