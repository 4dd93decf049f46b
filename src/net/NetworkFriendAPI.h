#pragma once

#include <optional>

#include "content/MPTradeOfferData.h"
#include "content/multiplayer/MPOpponentData.h"
#include "content/multiplayer/MPTradeData.h"
#include "engine/core/Component.h"
#include "net/INetworkSession.h"

class NetworkHTTP;

enum class eFriendRefreshDataError { UNKOWN, FAILED, NONE };
enum class eFriendSendRequestError {
    UNKOWN,
    FAILED,
    PLAYER_ID_INVALID,
    FRIEND_DUPLICATE,
    FRIEND_LIMIT_SELF,
    FRIEND_LIMIT_OTHER,
    NONE,
};
enum class eGetTradeConfig { UNKNOWN, FAILED, NONE };

// The player's friends and what is traded with them.
class NetworkFriendAPI : public Component, public INetworkConnected {
public:
    explicit NetworkFriendAPI(NetworkHTTP& http) : _http(http) {}

    // Friends, and then those whom the player has asked.
    std::vector<MPFriendData> friends;
    std::vector<MPFriendData> friendRequests;  // from others
    int friendListLimit = 0;
    bool isFriendsLoaded = false;

    std::vector<MPTradeData> friendTrades, ownTrades;
    std::vector<MPTradeKibboData> tradeKibbos;  // of all trades and offers
    std::optional<TradeCooldownData> tradeCooldownData;
    TradeConfig tradeConfig;

    Event<> RefreshDataSuccessEvent;
    Event<eFriendRefreshDataError> RefreshDataFailEvent;

    // A friend, or somebody whom the player has asked; or null.
    const MPFriendData* FindFriend(std::string_view netId) const;

    void RefreshData(Callback<eFriendRefreshDataError> callback = {});
    void GetTradeConfig(Callback<eGetTradeConfig> callback = {});

    void Connected() override { GetTradeConfig(); }
    void OnCreate() override;

private:
    void SessionStartedHandler() { GetTradeConfig(); }
    static void Merge(std::vector<MPFriendData>& list, const std::vector<Wire::Value>& told, bool isPending);

    NetworkHTTP& _http;
};
