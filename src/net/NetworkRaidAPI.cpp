/*
 * Fetches what raids owe the player, claims it and passes on rankings. Joining a room sets off the
 * request for pending results, and the room's reward brackets fill the tiers.
 */
#include "net/NetworkRaidAPI.h"

#include "content/multiplayer/MPRewardData.h"
#include "engine/core/SceneObject.h"
#include "net/NetworkHTTP.h"
#include "net/NetworkPlayerAPI.h"

void NetworkRaidAPI::OnCreate() {
    // The room component must be on the object already, since it is used without a test.
    auto& room = *object().Get<NetworkRoomAPI>();
    room.JoinedEvent.Add(this, &NetworkRaidAPI::RequestPendingResults);
    room.RewardBracketUpdatedEvent.Add(this, &NetworkRaidAPI::RewardBracketsHandler);
}

void NetworkRaidAPI::RequestPendingResults() {
    _http.Send<eSocialRewardsError>(GetPendingRaidRewards{}, [this](auto, const ReceiveRaidRewardsResponse* owed) {
        // With nothing owed, the list stays and no event is raised.
        if (!owed || owed->result.empty()) return;
        pendingResults.clear();
        for (const Wire::Value& told : owed->result) pendingResults.emplace_back(told);
        PendingResultsAvailableEvent();
    });
}

void NetworkRaidAPI::RequestScores(Callback<std::vector<MPRaidBossLeaderboardEntry>> callback) {
    _http.Send<eJoinError>(GetRaidScores{kLeaderboardRange}, [callback](auto, const RaidScoresResponse* scores) {
        if (scores) callback(MPRaidBossLeaderboardEntry::Read(scores->event_id, scores->results));
    });
}

void NetworkRaidAPI::ClaimRewards(const std::string& eventId, Callback<RewardList, eSocialRewardsError> callback) {
    _http.Send<eSocialRewardsError>(ClaimRaidRewards{eventId}, [=, this](auto error, const auto* given) {
        // A failed claim leaves the pending result in place, so it can be claimed again.
        if (!given) return callback({}, error);
        // Every pending result of that event goes, as one claim covers them.
        std::erase_if(pendingResults, [&](const auto& result) { return result.eventId == eventId; });
        RewardList rewards = MPRewardData::GetRewardDatasForDictArray(eRewardSource::RAID_BOSS, given->result);
        auto& player = *object().Get<NetworkPlayerAPI>();
        if (player.data) player.data->ApplyRewardDatas(rewards);
        callback(std::move(rewards), error);
    });
}
