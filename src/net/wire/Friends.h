#pragma once

#include "net/wire/Request.h"

// Friends, and what they give each other.

struct DonationRequestResponse {
    std::string kibbo_id;
    float next_countdown = 0;             // seconds until one may ask again
    std::optional<Wire::Value> donation;  // the friend who gave it
    WIRE_FIELDS(kibbo_id, next_countdown, donation)
};
struct FriendRefreshDataResponse {
    std::optional<DonationRequestResponse> donation_request;
    std::vector<Wire::Value> requests_received, requests_sent, friends;  // as MPFriendData takes them
    int limit_friends = 0;
    int poll_period = 0;  // seconds
    WIRE_FIELDS(donation_request, requests_received, requests_sent, friends, limit_friends, poll_period)
};
struct ListFriends {
    static constexpr Request kRequest{"/session/friend/list"};
    using Reply = FriendRefreshDataResponse;
    WIRE_FIELDS()
};
