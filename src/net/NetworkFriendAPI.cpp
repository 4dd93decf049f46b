/*
 * Keeps the lists of friends and requests in step with the server, and sends what the player asks
 * of friends. New lists come in by one path: RefreshData asks, TakeFriends merges the reply and
 * replaces the lists, and then the events and the callback run. Server events, an answered
 * request, a removal and a received gift all lead there. Connected registers the handlers for
 * server events and Disconnected takes them off again. The session and player components are
 * looked up on the same object, so they have to be there.
 */
#include "net/NetworkFriendAPI.h"

#include "engine/core/Engine.h"
#include "engine/core/SceneObject.h"
#include "net/NetworkHTTP.h"
#include "net/NetworkPlayerAPI.h"
#include "net/NetworkSessionAPI.h"

// ---- The session

void NetworkFriendAPI::Connected() {
    auto& session = *object().Get<NetworkSessionAPI>();
    session.On(ES_FRIEND_CHANGED, this, &NetworkFriendAPI::ChangedHandler);
    session.On(ES_FRIEND_DONATION, this, &NetworkFriendAPI::DonationHandler);
    for (const auto event :
         {ES_TRADE_REQUEST_SUBMIT, ES_TRADE_OFFER_ACCEPTED, ES_TRADE_OFFER_REJECTED, ES_TRADE_OFFER_SUBMIT})
        session.On(event, this, &NetworkFriendAPI::TradeHandler);
    GetTradeConfig();
}

void NetworkFriendAPI::Disconnected() { object().Get<NetworkSessionAPI>()->Off(this); }

// Stops at exactly 0: with 0.01 left and a frame of 0.016 the result is 0, not -0.006. A value of
// -1, before the server has told one, stays as it is.
void NetworkFriendAPI::OnUpdate() {
    if (kibboRequestCountdown > 0)
        kibboRequestCountdown = std::max(0.f, kibboRequestCountdown - Engine::Get().clock.delta);
}

// ---- Friends

const MPFriendData* NetworkFriendAPI::FindFriend(std::string_view netId) const {
    // The pointer leads into the list itself, so it is good only until TakeFriends replaces that
    // list.
    const auto found = std::ranges::find(friends, netId, &MPFriendData::netId);
    return found == friends.end() ? nullptr : &*found;
}

void NetworkFriendAPI::RefreshData(Callback<eFriendRefreshDataError> callback) {
    _http.Send<eFriendRefreshDataError>(GetFriends{}, [this, callback](auto error, const auto* reply) {
        // The lists are replaced before anybody hears of it, so listeners and the callback already
        // read the new ones.
        if (reply) TakeFriends(*reply);
        if (error == eFriendRefreshDataError::NONE) RefreshDataSuccessEvent();
        else RefreshDataFailEvent(error);
        callback(error);
    });
}

void NetworkFriendAPI::TakeFriends(const FriendRefreshDataResponse& reply) {
    std::vector<MPFriendData> newFriends, newRequests;
    // The order matters for friends: requests_sent comes last, so somebody named in both lists
    // ends up as one entry with isPending set, and IsFriend says no.
    Merge(newRequests, reply.requests_received, false);
    Merge(newFriends, reply.friends, false);
    Merge(newFriends, reply.requests_sent, true);
    // A reply without this part leaves the countdown and the donated Kibbo's user as they were.
    // One that has it but names no donation clears the user.
    if (const auto& request = reply.donation_request) {
        kibboRequestCountdown = request->next_countdown;
        kibboDonatedUser.reset();
        if (request->donation) kibboDonatedUser.emplace(*request->donation);
    }
    friends = std::move(newFriends);
    friendRequests = std::move(newRequests);
    friendListLimit = reply.limit_friends;
    pollPeriod = reply.poll_period;
}

// One question answers for all that changes within a second.
void NetworkFriendAPI::ChangedHandler() {
    if (!_refresh) _refresh = Start(RefreshSoon());
}

Steps NetworkFriendAPI::RefreshSoon() {
    co_await RealSeconds(1);
    // The session may have ended during the second of waiting, so this is asked only now.
    if (object().Get<NetworkSessionAPI>()->isConnected()) RefreshData();
}

// Keeps one entry for each netId. A later one replaces the earlier in its place: "a", "b", "a"
// gives two entries, with the newer "a" still first.
void NetworkFriendAPI::Merge(std::vector<MPFriendData>& list, const std::vector<Wire::Value>& told, bool isPending) {
    for (const Wire::Value& entry : told) {
        MPFriendData read(entry);
        read.isPending = isPending;
        const auto known = std::ranges::find(list, read.netId, &MPFriendData::netId);
        if (known == list.end()) list.push_back(std::move(read));
        else *known = std::move(read);
    }
}

void NetworkFriendAPI::SearchForUser(const std::string& username,
                                     Callback<std::optional<MPFriendData>, eFriendSearchForUserError> callback) {
    _http.Send<eFriendSearchForUserError>(::SearchForUser{username}, [=](auto error, const auto* reply) {
        // No reply and a reply without a player both give nullopt; only the error tells them
        // apart.
        callback(reply && *reply ? std::optional(MPFriendData(Wire::Write(**reply))) : std::nullopt, error);
    });
}

void NetworkFriendAPI::SendRequest(const MPUserData& user, Callback<eFriendSendRequestError> callback) {
    // Here the callback runs before SendRequest returns, and nothing is sent.
    if (user.type == eMPOpponentType::BOT) return callback(eFriendSendRequestError::NONE);  // as if it had been asked
    _http.Send<eFriendSendRequestError>(SendFriendRequest{user.netId},
                                        [callback](auto error, const Nothing*) { callback(error); });
}

template <class E>
void NetworkFriendAPI::RefreshAfter(E error, Callback<E> callback) {
    if (error != E::NONE) return callback(error);
    // The caller hears NONE only after TakeFriends has run, so its callback can rely on the new
    // lists.
    RefreshData({this, [this, callback](eFriendRefreshDataError refreshed) {
                     if (refreshed == eFriendRefreshDataError::NONE) callback(E::NONE);
                     else
                         object().Get<NetworkSessionAPI>()->Disconnect(
                             eNetSessionDisconnectType::REFRESH_FRIEND_LIST_FAILED);
                 }});
}

void NetworkFriendAPI::RespondToRequest(const MPFriendData& friendData, bool approve,
                                        Callback<eFriendRespondToRequestError> callback) {
    // Only the callback is kept for the answer, not friendData: that may be an entry of the very
    // lists which the refresh replaces.
    _http.Send<eFriendRespondToRequestError>(
        RespondToFriendRequest{friendData.netId, approve},
        [this, callback](auto error, const Nothing*) { RefreshAfter(error, callback); });
}

void NetworkFriendAPI::Remove(const MPFriendData& friendData, Callback<eFriendRemoveError> callback) {
    _http.Send<eFriendRemoveError>(RemoveFriend{friendData.netId}, [this, callback](auto error, const Nothing*) {
        RefreshAfter(error, callback);
    });
}

// ---- Gifts

void NetworkFriendAPI::RequestKibbo(const std::string& kibboId, Callback<eFriendRequestKibboError> callback) {
    // The request record needs the leading :: because the method of the same name hides it. The
    // countdown isn't touched here; it comes with a later list of friends.
    _http.Send<eFriendRequestKibboError>(::RequestKibbo{kibboId},
                                         [callback](auto error, const Nothing*) { callback(error); });
}

void NetworkFriendAPI::DonateKibbo(const MPFriendData& friendData, const std::string& kibboNetId,
                                   Callback<eFriendDonateKibboError> callback) {
    _http.Send<eFriendDonateKibboError>(
        ::DonateKibbo{friendData.netId, kibboNetId}, [this, callback](auto error, const Nothing*) {
            if (error != eFriendDonateKibboError::NONE) return callback(error);
            // The donated Kibbo leaves the player's data only with these details, so success is
            // told after they have come.
            object().Get<NetworkPlayerAPI>()->GetDetails(
                ePlayerDataParams::DONATED_KIBBO, {this, [this, callback](eGetPlayerDataError details) {
                    if (details == eGetPlayerDataError::NONE) callback(eFriendDonateKibboError::NONE);
                    else
                        object().Get<NetworkSessionAPI>()->Disconnect(
                            eNetSessionDisconnectType::PLAYER_GET_DETAILS_FAILED);
                }});
        });
}

void NetworkFriendAPI::DonationHandler(const DonationReceivedResponse& donation) {
    const auto& player = object().Get<NetworkPlayerAPI>()->data;
    if (!player) return;
    player->ApplyKibboRewardData(donation.owned_kibbo, false);
    // The list's reply also carries the countdown and the donated Kibbo's user, which the event
    // itself doesn't set here.
    RefreshData();
}
