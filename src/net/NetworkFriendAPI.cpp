#include "net/NetworkFriendAPI.h"

#include "engine/core/SceneObject.h"
#include "net/NetworkHTTP.h"
#include "net/NetworkSessionAPI.h"
#include "net/wire/Friends.h"

void NetworkFriendAPI::OnCreate() {
    object().Get<NetworkSessionAPI>()->StartedEvent.Add(this, &NetworkFriendAPI::SessionStartedHandler);
}

const MPFriendData* NetworkFriendAPI::FindFriend(std::string_view netId) const {
    const auto found = std::ranges::find(friends, netId, &MPFriendData::netId);
    return found == friends.end() ? nullptr : &*found;
}

void NetworkFriendAPI::RefreshData(Callback<eFriendRefreshDataError> callback) {
    _http.Send<eFriendRefreshDataError>(GetFriends{}, [this, callback](auto error, const auto* reply) {
        if (reply) {
            std::vector<MPFriendData> newFriends, newRequests;
            Merge(newRequests, reply->requests_received, false);
            Merge(newFriends, reply->friends, false);
            Merge(newFriends, reply->requests_sent, true);
            friends = std::move(newFriends);
            friendRequests = std::move(newRequests);
            friendListLimit = reply->limit_friends;
            isFriendsLoaded = true;
            RefreshDataSuccessEvent();
        } else {
            RefreshDataFailEvent(error);
        }
        callback(error);
    });
}

void NetworkFriendAPI::Merge(std::vector<MPFriendData>& list, const std::vector<Wire::Value>& told, bool isPending) {
    for (const Wire::Value& entry : told) {
        MPFriendData read(entry);
        const auto known = std::ranges::find(list, read.netId, &MPFriendData::netId);
        if (known != list.end()) known->SetFromDict(entry, false, false);
        else list.push_back(std::move(read));
        (known != list.end() ? *known : list.back()).isPending = isPending;
    }
}

void NetworkFriendAPI::GetTradeConfig(Callback<eGetTradeConfig> callback) {
    _http.Send<eGetTradeConfig>(::GetTradeConfig{}, [this, callback](auto error, const Wire::Value* config) {
        if (config) tradeConfig = Wire::As<TradeConfig>(*config);
        callback(error);
    });
}
