/*
 * Declares the messages by which a player lists, finds, invites, answers and removes friends, and
 * by which Kibbos are asked for and given. Each request type names its path and its reply, and its
 * own fields make up the body. Listing and searching are marked as asking only, so other questions
 * may go beside them. Inviting, answering, removing and donating are marked as spending, so each
 * carries a request id by which the server knows a repeat.
 */
#pragma once

#include "content/WireText.h"
#include "net/wire/Events.h"
#include "net/wire/Request.h"

// Friends, and those who may become some.

struct DonationRequestResponse {
    std::string kibbo_id;
    float next_countdown = 0;  // seconds
    std::optional<Wire::Value> donation;  // the friend who gave it
    WIRE_FIELDS(kibbo_id, next_countdown, donation)
};
// Somebody is Wire::Value where the list is read, and Wire::Written where the server answers with
// entries it has already written. The field names are shared, so both forms stay the same on the
// wire.
template <class Somebody>
struct FriendList {
    std::optional<DonationRequestResponse> donation_request;
    std::vector<Somebody> requests_received, requests_sent, friends;
    int limit_friends = 0;
    int poll_period = 0;  // seconds
    WIRE_FIELDS(donation_request, requests_received, requests_sent, friends, limit_friends, poll_period)
};
using FriendRefreshDataResponse = FriendList<Wire::Value>;

struct GetFriends {
    static constexpr Request kRequest{.path = "/session/friend/list", .asks = true};
    using Reply = FriendRefreshDataResponse;
    using Written = FriendList<Wire::Written>;
    WIRE_FIELDS()
};
struct FriendSearchForUserResponse {
    std::string player_id, username, player_avatar_id;
    int level = 0;
    WIRE_FIELDS(player_id, username, player_avatar_id, level)
};
struct SearchForUser {
    static constexpr Request kRequest{.path = "/session/friend/search", .asks = true};
    using Reply = std::optional<FriendSearchForUserResponse>;  // none: nobody has that name
    std::string query;
    WIRE_FIELDS(query)
};
struct SendFriendRequest {
    static constexpr Request kRequest{"/session/friend/request", eSessionKey::FIRST, true};
    using Reply = Nothing;
    std::string player_id;
    WIRE_FIELDS(player_id)
};
struct RespondToFriendRequest {
    static constexpr Request kRequest{"/session/friend/response", eSessionKey::FIRST, true};
    using Reply = Nothing;
    std::string player_id;
    // False unless set, so a sender that means yes has to say so.
    bool approve = false;
    WIRE_FIELDS(player_id, approve)
};
struct RemoveFriend {  // or withdraws a request
    static constexpr Request kRequest{"/session/friend/remove", eSessionKey::FIRST, true};
    using Reply = Nothing;
    std::string player_id;
    WIRE_FIELDS(player_id)
};

// ---- Gifts between friends. No screen asks for them yet, and the server refuses.

struct RequestKibbo {
    // Neither spends nor asks: it carries no request id, yet it waits for all before it and holds
    // back what follows.
    static constexpr Request kRequest{"/session/friend/request-kibbo"};
    using Reply = Nothing;
    std::string kibbo_id;
    WIRE_FIELDS(kibbo_id)
};
struct DonateKibbo {
    static constexpr Request kRequest{"/session/friend/donate-kibbo", eSessionKey::FIRST, true};
    using Reply = Nothing;
    std::string player_id, owned_kibbo_id;
    WIRE_FIELDS(player_id, owned_kibbo_id)
};
struct DonationReceivedResponse {
    // An event name stands here in place of a kRequest, so this type can't be sent as a request.
    static constexpr std::string_view kEvent = ES_FRIEND_DONATION;
    Wire::Value owned_kibbo;
    WIRE_FIELDS(owned_kibbo)
};
