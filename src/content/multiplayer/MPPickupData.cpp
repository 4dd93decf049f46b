/*
 * Converts a pickup between its wire form and memory, and classes it by how many rewards it holds.
 */
#include "content/multiplayer/MPPickupData.h"

MPPickupData::MPPickupData(const Wire::Value& dict) {
    if (!dict.is_object()) throw Wire::Mismatch("not a pickup");
    Json::Read(dict, "pickup_id", netId);
    if (dict.contains("placement")) placementData.Take(dict["placement"]);
    if (dict.contains("contents")) SetContents(dict["contents"]);
}

void MPPickupData::SetContents(const Wire::Value& contents) {
    // One entry makes a PART, two or more a CRATE. An empty or null list counts as a PART without
    // rewards.
    const bool isCrate = contents.size() > 1;
    type = isCrate ? ePickupType::CRATE : ePickupType::PART;
    rewardDatas = MPRewardData::GetRewardDatasForDictArray(isCrate ? eRewardSource::CRATE : eRewardSource::PART, contents);
}

Wire::Value MPPickupData::Give() const {
    return {{"pickup_id", netId}, {"contents", GiveRewards(rewardDatas)}, {"placement", placementData.Give()}};
}
