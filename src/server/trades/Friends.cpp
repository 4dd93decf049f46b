/*
 * Answers a client's request for friend settings with the limit and poll period from the server's
 * "friends" config.
 */
#include "server/trades/Friends.h"

static const Service<Friends> service;

Friends::Friends(GameServer& server) : _config(Wire::As<Config>(server.Config("friends"))) {
    server.Answer(this, &Friends::OnGetFriends);
}

FriendRefreshDataResponse Friends::OnGetFriends(Session&, const GetFriends&) {
    return {.limit_friends = _config.limit, .poll_period = _config.poll_period};
}
