#pragma once

#include "net/wire/Friends.h"
#include "server/accounts/Accounts.h"
#include "server/accounts/Deeds.h"
#include "server/world/World.h"

// Who is whose friend, and who would like to be.
class Friends {
public:
    explicit Friends(GameServer& server);

    std::vector<std::string> Of(const std::string& playerId);
    bool AreFriends(const std::string& playerId, const std::string& otherId);
    // To be called when two friends have fought: it counts in both lists.
    void Fought(const std::string& winnerId, const std::string& loserId);
    // For what only friends may have with each other.
    void OnParted(std::function<void(const std::string& playerId, const std::string& otherId)> listener) {
        _partListeners.push_back(std::move(listener));
    }

private:
    struct Friend {
        std::string player_id;
        int wins = 0, losses = 0;  // against this friend
        WIRE_FIELDS(player_id, wins, losses)
    };
    // All that a player has to do with others. Both sides always know of it.
    struct Circle {
        std::vector<Friend> friends;
        std::vector<std::string> sent, received;  // requests that wait for an answer
        WIRE_FIELDS(friends, sent, received)

        Friend* Find(const std::string& playerId);
        bool Knows(const std::string& playerId) const;
        int Count() const { return static_cast<int>(friends.size() + sent.size()); }
    };
    struct Config {
        int limit = 50;  // friends and sent requests
        int poll_period = 15;  // seconds
        WIRE_FIELDS(limit, poll_period)
    };

    GetFriends::Written OnGetFriends(Session& session, const GetFriends&);
    std::optional<FriendSearchForUserResponse> OnSearch(Session& session, const SearchForUser& request);
    Nothing OnRequest(Session& session, const SendFriendRequest& request);
    Nothing OnRespond(Session& session, const RespondToFriendRequest& request);
    Nothing OnRemove(Session& session, const RemoveFriend& request);
    Nothing OnRequestKibbo(Session&, const RequestKibbo&) { throw Refusal{"FAILED"}; }
    Nothing OnDonateKibbo(Session&, const DonateKibbo&) { throw Refusal{"FAILED"}; }

    Circle& Change(const std::string& playerId);
    void Part(const std::string& self, const std::string& other);
    // Who waits for an answer, or has got one, sees it at once.
    void Tell(const std::string& playerId);
    // Whose friends see them come and go.
    void TellFriendsOf(const std::string& playerId);
    void Forget(const std::string& playerId);
    void Befriend(const std::string& playerId, const std::string& otherId);
    // As the list shows them, unless they have no account any more.
    void AddTo(std::vector<Wire::Written>& list, const std::string& playerId, const Friend& bond);

    GameServer& _server;
    Accounts& _accounts;
    Players& _players;
    World& _world;
    Deeds& _deeds;
    const Config _config;
    Table<Circle> _circles;  // by player
    std::vector<std::function<void(const std::string&, const std::string&)>> _partListeners;
};
