#pragma once

#include "engine/core/Component.h"
#include "net/NetworkSessionAPI.h"

class HttpClient;
class NetworkFriendAPI;
class NetworkGeneralAPI;
class NetworkHTTP;
class NetworkPlayerAPI;
class NetworkPromotionAPI;
class NetworkRoomAPI;

// Owns the network client: every server is reached through one of these parts, which sit on the same object.
class NetworkController : public Component {
public:
    explicit NetworkController(HttpClient& client) : _client(client) {}

    NetworkHTTP* http = nullptr;
    NetworkSessionAPI* session = nullptr;
    NetworkPlayerAPI* player = nullptr;
    NetworkFriendAPI* friends = nullptr;
    NetworkRoomAPI* room = nullptr;
    NetworkGeneralAPI* general = nullptr;
    NetworkPromotionAPI* promotion = nullptr;

    void OnCreate() override;

private:
    void NetSessionConnectedHandler();
    void NetSessionDisconnectedHandler(eNetSessionDisconnectType type);

    HttpClient& _client;
};
