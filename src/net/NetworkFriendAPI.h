#pragma once

#include <optional>

#include "content/MPTradeOfferData.h"
#include "content/multiplayer/MPOpponentData.h"
#include "content/multiplayer/MPTradeData.h"
#include "engine/core/Component.h"
#include "net/INetworkSession.h"
#include "net/wire/Friends.h"

class NetworkHTTP;

enum class eFriendRefreshDataError { UNKOWN, FAILED, NONE };
enum class eFriendSearchForUserError { UNKOWN, FAILED, QUERY_INVALID, NONE };
enum class eFriendSendRequestError {
    UNKOWN,
    FAILED,
    PLAYER_ID_INVALID,
    FRIEND_DUPLICATE,
    FRIEND_LIMIT_SELF,
    FRIEND_LIMIT_OTHER,
    NONE,
};
enum class eFriendRespondToRequestError { UNKOWN, FAILED, PLAYER_ID_INVALID, APPROVE_INVALID, FRIEND_LIMIT_SELF, NONE };
enum class eFriendRemoveError { UNKOWN, FAILED, PLAYER_ID_INVALID, NONE };
enum class eFriendRequestKibboError {
    UNKOWN,
    FAILED,
    KIBBO_ID_INVALID,
    KIBBO_REQUEST_PERIOD,
    KIBBO_REQUEST_KIBBODEX,
    NONE,
};
enum class eFriendDonateKibboError { UNKOWN, FAILED, PLAYER_ID_INVALID, OWNED_KIBBO_ID_INVALID, NONE };

enum class eGetTradeConfig { UNKNOWN, FAILED, NONE };
enum class eSubmitTradeRequestError {
    UNKNOWN,
    FAILED,
    TRADE_KIBBO_LOCKED,
    TRADE_REQUEST_KIBBO_DOES_NOT_BELONG_TO_PLAYER,
    NONE,
};
enum class eSubmitTradeOfferError {
    UNKNOWN,
    FAILED,
    TRADE_NO_TRADE_EXISTS,
    TRADE_NO_SUCH_KIBBO,
    TRADE_KIBBO_NOT_MATCH_CRITERIA,
    TRADE_OFFER_KIBBO_DOES_NOT_BELONG_TO_OFFERING_PLAYER,
    NONE,
};
enum class eTradeGetTradeDataError { UNKNOWN, FAILED, NONE };
enum class eTradeOfferResponseError { UNKNOWN, FAILED, TRADE_NO_TRADE_EXISTS, TRADE_NO_OFFER_EXISTS, NONE };
enum class eTradeRequestCancelError { UNKNOWN, FAILED, NONE };
enum class eTradeOfferCancelError { UNKNOWN, FAILED, TRADE_NO_SUCH_OFFER, NONE };

// The player's friends and what is traded with them. An operation changes nothing here unless the server says yes; its
// callback hears of the outcome in any case.
class NetworkFriendAPI : public Component, public INetworkConnected, public INetworkDisconnected {
public:
    explicit NetworkFriendAPI(NetworkHTTP& http) : _http(http) {}

    // ---- Friends

    // Friends, and then those whom the player has asked.
    std::vector<MPFriendData> friends;
    std::vector<MPFriendData> friendRequests;  // from others
    int friendListLimit = 0;
    int pollPeriod = 0;  // seconds after which the friends' screen asks again
    float kibboRequestCountdown = -1;  // seconds until the player may ask for another
    std::optional<MPFriendData> kibboDonatedUser;

    Event<> RefreshDataSuccessEvent;
    Event<eFriendRefreshDataError> RefreshDataFailEvent;

    void RefreshData(Callback<eFriendRefreshDataError> callback = {});
    // Without a player: nobody has that name.
    void SearchForUser(const std::string& username,
                       Callback<std::optional<MPFriendData>, eFriendSearchForUserError> callback);
    void SendRequest(const MPUserData& user, Callback<eFriendSendRequestError> callback = {});
    // These two end the session if the new list doesn't come.
    void RespondToRequest(const MPFriendData& friendData, bool approve,
                          Callback<eFriendRespondToRequestError> callback = {});
    void Remove(const MPFriendData& friendData, Callback<eFriendRemoveError> callback = {});
    void RequestKibbo(const std::string& kibboId, Callback<eFriendRequestKibboError> callback = {});
    void DonateKibbo(const MPFriendData& friendData, const std::string& kibboNetId,
                     Callback<eFriendDonateKibboError> callback = {});

    // A friend, or somebody whom the player has asked; or null.
    const MPFriendData* FindFriend(std::string_view netId) const;
    bool IsFriend(std::string_view netId) const { return FindFriend(netId) && !FindFriend(netId)->isPending; }
    // Requests that nobody has answered yet take a place, too.
    bool IsFriendListFull() const { return std::ssize(friends) >= friendListLimit; }

    // ---- Trades

    std::optional<TradeConfig> tradeConfig;  // none before the server has told it
    std::optional<TradeCooldownData> tradeCooldownData;
    std::vector<MPTradeData> friendTrades, ownTrades;
    std::vector<MPTradeOfferData> ownTradeOffers, friendOffersOnOwnTrades;
    std::vector<MPTradeKibboData> tradeKibbos;  // of all trades and offers
    std::optional<std::vector<CompleteTradeData>> completedTrades;
    // The player's offers whose outcome they haven't been told.
    std::vector<MPTradeOfferData> updatedRejectedTrades, updateCompletedTrades;

    // In this order, after all trades have come anew.
    Event<> OnTradeDataUpdated, OnTradesUpdated, OnTradeOffersUpdated, OnTradeCooldownUpdated;

    void GetTradeConfig(Callback<eGetTradeConfig> callback = {});
    void GetTradeData(Callback<eTradeGetTradeDataError> callback = {});
    // The wanted Kibbo is a species or MPTradeData::kAnyKibbo.
    void RequestKibboTrade(const std::string& ownedKibboID, const std::string& requestedKibboID, KibboVariant variant,
                           bool isFreeTrade, Callback<eSubmitTradeRequestError> callback);
    void SubmitKibboTradeOffer(const std::string& ownedKibboID, const std::string& tradeID,
                               Callback<eSubmitTradeOfferError> callback);
    // The callback comes first: what it tells needs the lists as they were.
    void TradeOfferResponse(const std::string& tradeRequestID, const std::string& tradeOfferID, bool requestAccepted,
                            Callback<eTradeOfferResponseError> callback);
    void CancelTrade(const std::string& tradeRequestID, Callback<eTradeRequestCancelError> callback);
    void CancelTradeOffer(const std::string& tradeOfferID, Callback<eTradeOfferCancelError> callback);

    bool isFreeTradeInCooldown() const;
    // Finds out what became of the offers that the player remembers.
    void CheckUpdateTradeOffers();
    // The player knows now.
    void ForgetTradeOffer(const std::string& tradeOfferID);

    const MPTradeKibboData* TradeKibbo(const std::string& netId) const;
    int CountOffersOn(const std::string& tradeID) const;

    void Connected() override;
    void Disconnected() override;
    void OnUpdate() override;

private:
    void ChangedHandler();
    Steps RefreshSoon();
    void DonationHandler(const DonationReceivedResponse& donation);
    void TradeHandler();
    Steps RefreshKibbos();

    void TakeFriends(const FriendRefreshDataResponse& reply);
    static void Merge(std::vector<MPFriendData>& list, const std::vector<Wire::Value>& told, bool isPending);
    // For operations that are done only once the new list is there.
    template <class E>
    void RefreshAfter(E error, Callback<E> callback);

    void TakeTradeData(const struct TradeDataResponse& told);
    void RememberOffers();
    void Complete(const MPTradeData& trade);
    void SetTradeLocked(const std::string& netId, bool isLocked);
    void AddSnapshot(const std::string& netId);
    void RemoveSnapshot(const std::string& netId);
    void RemoveOffersOn(const std::string& tradeID);

    Running _kibboRefresh;
    NetworkHTTP& _http;
    Running _refresh;
};
