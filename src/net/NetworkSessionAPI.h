#pragma once

#include <optional>
#include <string>

#include "engine/core/Component.h"
#include "engine/core/Event.h"

// Why a multiplayer session ended.
enum class eNetSessionDisconnectType : std::int32_t {
    NONE,
    USER_QUIT,
    PRE_CONNECT,
    ES_START_TIMEOUT,
    KEEPALIVE_TIMEOUT,
    SERVER_ENDED,
    ES_ERROR,
    ES_CLOSED,
    FAILED_TO_LEAVE_ROOM,
    FAILED_TO_UNPAUSE_ROOM,
    BATTLE_READY_FAILED,
    BATTLE_TIMED_OUT,
    SAVE_DATA_DELETED,
    LOAD_BALANCER_FAILED,
    PLAYER_GET_DETAILS_FAILED,
    REFRESH_FRIEND_LIST_FAILED,
    USER_SWITCH_MODE,
    ARENA_BATTLE,
};

// The player's session at the game server.
class NetworkSessionAPI : public Component {
public:
    Event<> ConnectedEvent;
    Event<eNetSessionDisconnectType> DisconnectedEvent;

    std::optional<std::string> sessionID;  // of the last session

    // Without a session nothing happens.
    void Disconnect(eNetSessionDisconnectType disconnectType) {}
};
