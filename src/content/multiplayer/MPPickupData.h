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
    explicit MPPickupData(const Wire::Value& dict) {
        if (!dict.is_object()) throw Wire::Mismatch("not a pickup");
        Json::Read(dict, "pickup_id", netId);
        if (dict.contains("placement")) placementData.Take(dict["placement"]);
        if (dict.contains("contents")) SetContents(dict["contents"]);
    }
    void SetContents(const Wire::Value& contents) {
        const bool isCrate = contents.size() > 1;
        type = isCrate ? ePickupType::CRATE : ePickupType::PART;
        rewardDatas = MPRewardData::GetRewardDatasForDictArray(isCrate ? eRewardSource::CRATE : eRewardSource::PART, contents);
    }
    Wire::Value Give() const {
        return {{"pickup_id", netId}, {"contents", GiveRewards(rewardDatas)}, {"placement", placementData.Give()}};
    }
};
