#pragma once

#include "net/wire/Events.h"
#include "net/wire/Request.h"

// Friends, and the rules of trading with them.

struct DonationRequestResponse {
    std::string kibbo_id;
    float next_countdown = 0;  // seconds
    std::optional<Wire::Value> donation;  // the friend who gave it
    WIRE_FIELDS(kibbo_id, next_countdown, donation)
};
struct FriendRefreshDataResponse {
    std::optional<DonationRequestResponse> donation_request;
    std::vector<Wire::Value> requests_received, requests_sent, friends;
    int limit_friends = 0;
    int poll_period = 0;  // seconds
    WIRE_FIELDS(donation_request, requests_received, requests_sent, friends, limit_friends, poll_period)
};
struct GetFriends {
    static constexpr Request kRequest{"/session/friend/list"};
    using Reply = FriendRefreshDataResponse;
    WIRE_FIELDS()
};
struct GetTradeConfig {
    static constexpr Request kRequest{"/trading/config"};  // answered without a session, too
    using Reply = Wire::Value;  // TradeConfig
    WIRE_FIELDS()
};
