/*
 * Declares the friends service: settings read once at construction, const from then on, and the
 * handler that answers from them.
 */
#pragma once

#include "net/wire/Friends.h"
#include "server/core/GameServer.h"

// Who is whose friend.
class Friends {
public:
    explicit Friends(GameServer& server);

private:
    FriendRefreshDataResponse OnGetFriends(Session& session, const GetFriends&);

    struct Config {
        int limit = 50;
        int poll_period = 15;  // seconds
        WIRE_FIELDS(limit, poll_period)
    };
    const Config _config;
};
