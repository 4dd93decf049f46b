#pragma once

#include "engine/core/Component.h"
#include "engine/core/Steps.h"
#include "net/NetworkSessionAPI.h"

class HttpClient;
class NetworkArenaAPI;
class NetworkBattleAPI;
class NetworkBattleInviteAPI;
class NetworkFriendAPI;
class NetworkGeneralAPI;
class NetworkHTTP;
class NetworkMovingKibbosAPI;
class NetworkPlayerAPI;
class NetworkPromotionAPI;
class NetworkRaidAPI;
class NetworkRoomAPI;
class NetworkZoraSaleAPI;
class OwnServer;

enum class eNewKey {
    MADE,
    LATER,  // the server can't be asked now, as where it is open to friends
    NONE,   // it doesn't know the account, or belongs to somebody else
};

// Owns the network client: every server is reached through one of these parts, which sit on the same object.
class NetworkController : public Component {
public:
    // Without a server of one's own another must be named to play online.
    explicit NetworkController(HttpClient& client, OwnServer* ownServer = nullptr)
        : _client(client), _ownServer(ownServer) {}

    NetworkHTTP* http = nullptr;
    NetworkSessionAPI* session = nullptr;
    NetworkPlayerAPI* player = nullptr;
    NetworkFriendAPI* friends = nullptr;
    NetworkRoomAPI* room = nullptr;
    NetworkBattleAPI* battle = nullptr;
    NetworkBattleInviteAPI* battleInvite = nullptr;
    NetworkArenaAPI* arena = nullptr;
    NetworkRaidAPI* raid = nullptr;
    NetworkZoraSaleAPI* zoraSale = nullptr;
    NetworkMovingKibbosAPI* movingKibbos = nullptr;
    NetworkGeneralAPI* general = nullptr;
    NetworkPromotionAPI* promotion = nullptr;

    // Before one registers or signs in: where no other server is named, the player's own is started if need be.
    Steps FindGameServer();
    // Why the player's own server can't start: see OwnServer. Empty if nothing is wrong, or another one is named.
    std::string ownServerProblem() const;
    // For an account whose key is gone, as after a move to another machine. The player's own server came along in the same
    // folder and makes another one.
    Steps RenewKey(Reply<eNewKey> reply);

    void OnCreate() override;

private:
    void NetSessionConnectedHandler();
    void NetSessionDisconnectedHandler(eNetSessionDisconnectType type);

    static constexpr float kLongestStart = 10;  // seconds

    HttpClient& _client;
    OwnServer* _ownServer;
};
