#pragma once

#include "content/multiplayer/MPNodePlacementData.h"
#include "content/multiplayer/MPRewardData.h"

enum class ePickupType { NONE, CRATE, PART };

// Something that lies about in a world: a single part, or a crate of several things.
struct MPPickupData {
    std::string netId;
    ePickupType type = ePickupType::NONE;
    RewardList rewardDatas;
    MPNodePlacementData placementData;
    std::string collector;  // the name of who was quicker

    MPPickupData() = default;
    explicit MPPickupData(const Wire::Value& dict);
    void SetContents(const Wire::Value& contents);
    Wire::Value Give() const;
};
