/*
 * Keeps the friends and open requests of players, answers their requests about them, and notifies
 * whoever is on the other side of a change. A bond or a request stands in two circles, one for
 * each player, so handlers change both sides together: Befriend when two agree, Part when they
 * separate. Writers go through Change, which makes a missing circle, while plain lookups such as
 * Of use _circles.Find and add nothing. Sessions that begin or end reach friends through
 * TellFriendsOf, and Forget undoes the ties of a removed player.
 */
#include "server/friends/Friends.h"

static const Service<Friends> friendsService;

static bool Has(const std::vector<std::string>& list, const std::string& id) {
    return std::ranges::find(list, id) != list.end();
}

Friends::Friends(GameServer& server)
    : _server(server),
      _accounts(server.Get<Accounts>()),
      _players(server.Get<Players>()),
      _world(server.Get<World>()),
      _deeds(server.Get<Deeds>()),
      _config(server.Config("friends").As<Config>()),
      _circles(server.store, "friend") {
    server.Answer(this, &Friends::OnGetFriends);
    server.Answer(this, &Friends::OnSearch);
    server.Answer(this, &Friends::OnRequest);
    server.Answer(this, &Friends::OnRespond);
    server.Answer(this, &Friends::OnRemove);
    server.Answer(this, &Friends::OnRequestKibbo);
    server.Answer(this, &Friends::OnDonateKibbo);
    _world.BringTogether([this](const std::string& playerId) { return Of(playerId); });
    _players.OnRemoved([this](const std::string& playerId) { Forget(playerId); });
    server.sessions.OnBegin([this](const std::string& playerId) { TellFriendsOf(playerId); });
    server.sessions.OnEnd([this](Session& session) { TellFriendsOf(session.playerId); });
}

// The pointer leads into the friends vector, so it holds only until that vector is changed. It is
// null for somebody who is no friend, also if a request is open between the two.
Friends::Friend* Friends::Circle::Find(const std::string& playerId) {
    const auto found = std::ranges::find(friends, playerId, &Friend::player_id);
    return found == friends.end() ? nullptr : &*found;
}

bool Friends::Circle::Knows(const std::string& playerId) const {
    return Has(sent, playerId) || Has(received, playerId) ||
           std::ranges::find(friends, playerId, &Friend::player_id) != friends.end();
}

// Adds an empty circle for an id that has none, so check first that the player exists. OnRequest
// holds two of these references at once: adding one circle must not move another.
Friends::Circle& Friends::Change(const std::string& playerId) {
    return _circles.ChangeOrAdd(playerId);
}

// Hands out a copy of the ids, so callers may change circles while they go through it. A player
// without a circle gets an empty list.
std::vector<std::string> Friends::Of(const std::string& playerId) {
    std::vector<std::string> ids;
    if (const Circle* circle = _circles.Find(playerId))
        for (const Friend& bond : circle->friends) ids.push_back(bond.player_id);
    return ids;
}

bool Friends::AreFriends(const std::string& playerId, const std::string& otherId) { return Has(Of(playerId), otherId); }

// Only the winner's list is checked, yet both Find results are used without a null check. That
// rests on friendship standing in both circles, which Befriend and Part keep up.
void Friends::Fought(const std::string& winnerId, const std::string& loserId) {
    if (!AreFriends(winnerId, loserId)) return;
    ++Change(winnerId).Find(loserId)->wins;
    ++Change(loserId).Find(winnerId)->losses;
}

void Friends::AddTo(std::vector<Wire::Written>& list, const std::string& playerId, const Friend& bond) {
    static const auto kKeys = MPPersonData::KeysWith({"player_id", "state", "online", "wins", "losses"});
    const PlayerRecord* record = _players.records.Find(playerId);
    if (!record) return;
    MPFriendData told;
    told.netId = playerId;
    // Copies only the person part of the record. What is known just now, such as online or the
    // state in the world, is set afterwards so that this copy can't overwrite it.
    static_cast<MPPersonData&>(told) = record->Person();
    told.isOnline = _server.sessions.Of(playerId) != nullptr;
    told.winCount = bond.wins;
    told.lossCount = bond.losses;
    if (const Guest* guest = _world.Find(playerId)) told.state = guest->state();
    list.emplace_back(Wire::Text(told, kKeys));
}

GetFriends::Written Friends::OnGetFriends(Session& session, const GetFriends&) {
    GetFriends::Written told{.limit_friends = _config.limit, .poll_period = _config.poll_period};
    if (const Circle* circle = _circles.Find(session.playerId)) {
        // Requests have no bond yet, so an empty one is passed and they show 0 wins and 0 losses.
        for (const std::string& id : circle->received) AddTo(told.requests_received, id, {});
        for (const std::string& id : circle->sent) AddTo(told.requests_sent, id, {});
        for (const Friend& bond : circle->friends) AddTo(told.friends, bond.player_id, bond);
    }
    return told;
}

std::optional<FriendSearchForUserResponse> Friends::OnSearch(Session& session, const SearchForUser& request) {
    if (request.query.empty()) throw Refusal{"QUERY_INVALID"};
    const auto found = _accounts.PlayerNamed(request.query);
    // A name that nobody has and the player's own name both give an empty result, not a refusal.
    if (!found || *found == session.playerId) return std::nullopt;
    const PlayerRecord& record = *_players.records.Find(*found);
    return FriendSearchForUserResponse{*found, record.username, record.avatarId, record.Level()};
}

Nothing Friends::OnRequest(Session& session, const SendFriendRequest& request) {
    const std::string &self = session.playerId, &other = request.player_id;
    // Comes before Change, which would otherwise make a circle for an id that belongs to no
    // player.
    if (other == self || !_players.records.Find(other)) throw Refusal{"PLAYER_ID_INVALID"};
    Circle &own = Change(self), &theirs = Change(other);
    if (own.Find(other) || Has(own.sent, other)) throw Refusal{"FRIEND_DUPLICATE"};
    // Sent requests count as well: at a limit of 50, 30 friends and 20 sent requests leave no room
    // for another.
    if (own.Count() >= _config.limit) throw Refusal{"FRIEND_LIMIT_SELF"};
    // The other's limit needs no check here, as their sent request is already counted. With 49
    // friends and 1 request they are at 50, and they stay at 50 when the request turns into a
    // friend.
    if (Has(own.received, other)) {  // both want it
        Befriend(self, other);
        return {};
    }
    if (theirs.Count() >= _config.limit) throw Refusal{"FRIEND_LIMIT_OTHER"};
    // Else strangers could fill the list, and no friend would get through.
    if (std::ssize(theirs.received) >= _config.limit) Part(other, std::string(theirs.received.front()));
    own.sent.push_back(other);
    theirs.received.push_back(self);
    Tell(other);
    return {};
}

Nothing Friends::OnRespond(Session& session, const RespondToFriendRequest& request) {
    const std::string &self = session.playerId, &other = request.player_id;
    Circle& own = Change(self);
    if (!Has(own.received, other)) throw Refusal{"PLAYER_ID_INVALID"};
    if (request.approve) {
        // Only the one who approves can gain an entry here, so only their limit is checked. A
        // refusal leaves the request open, to be approved once there is room.
        if (own.Count() >= _config.limit) throw Refusal{"FRIEND_LIMIT_SELF"};
        Befriend(self, other);
    } else {
        std::erase(own.received, other);
        std::erase(Change(other).sent, self);
        Tell(other);
    }
    return {};
}

// The place that the other's request held in their list becomes the friend's.
void Friends::Befriend(const std::string& playerId, const std::string& otherId) {
    // Runs once for each side with the ids swapped, so both circles end up alike. It doesn't look
    // for an existing bond: callers make sure that there is none, or the friend would be listed
    // twice.
    for (const auto& [id, friendId] : {std::pair(playerId, otherId), std::pair(otherId, playerId)}) {
        Circle& circle = Change(id);
        // Both directions are cleared, as either side may have been the one that asked. Nobody is
        // then both a friend and an open request.
        std::erase(circle.sent, friendId);
        std::erase(circle.received, friendId);
        circle.friends.push_back({friendId});
        _deeds.Did(id, eChallengeTagType::FriendAdd);
    }
    Tell(otherId);
}

Nothing Friends::OnRemove(Session& session, const RemoveFriend& request) {
    if (!_players.records.Find(request.player_id)) throw Refusal{"PLAYER_ID_INVALID"};
    const Circle* own = _circles.Find(session.playerId);
    // Knows covers friends and requests in both directions, so this also withdraws a sent request
    // or declines a received one. If there is nothing between the two, it does nothing.
    if (own && own->Knows(request.player_id)) Part(session.playerId, request.player_id);
    return {};
}

void Friends::Part(const std::string& self, const std::string& other) {
    // Has to be read before the loop, which erases the bond. Listeners hear only of ended
    // friendships, not of requests that were dropped.
    const bool wereFriends = AreFriends(self, other);
    for (const auto& [id, friendId] : {std::pair(self, other), std::pair(other, self)}) {
        Circle& circle = Change(id);
        std::erase_if(circle.friends, [&friendId](const Friend& bond) { return bond.player_id == friendId; });
        std::erase(circle.sent, friendId);
        std::erase(circle.received, friendId);
    }
    // The argument is still read here and by the listeners, after the erasing. It must therefore
    // not refer to an entry of these lists, which is why OnRequest passes a copy of the oldest
    // request's id.
    Tell(other);
    if (!wereFriends) return;
    for (const auto& listener : _partListeners) listener(self, other);
}

void Friends::Tell(const std::string& playerId) {
    _server.Notify(playerId, ES_FRIEND_CHANGED);
}

void Friends::TellFriendsOf(const std::string& playerId) {
    for (const std::string& friendId : Of(playerId)) Tell(friendId);
}

void Friends::Forget(const std::string& playerId) {
    const Circle* circle = _circles.Find(playerId);
    if (!circle) return;
    // Part erases from the very lists that are gone through here, so the loops run over a copy.
    const Circle known = *circle;
    for (const Friend& bond : known.friends) Part(playerId, bond.player_id);
    for (const auto& others : {known.sent, known.received})
        for (const std::string& other : others) Part(playerId, other);
    // Has to come last: Part calls Change for both sides and would make the circle anew if it were
    // gone already.
    _circles.Remove(playerId);
}
