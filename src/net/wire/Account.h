#pragma once

#include "net/wire/Request.h"

// Who one is: registering, signing in, and the session that follows.

struct RegisterResponse {
    std::string secret, player_id, username, player_avatar_id;
    WIRE_FIELDS(secret, player_id, username, player_avatar_id)
};
struct Register {
    static constexpr Request kRequest{"/user/register", eSessionKey::NONE, true};
    using Reply = RegisterResponse;
    std::string username;
    std::vector<std::string> player_avatar_ids;  // the one that is worn first
    WIRE_FIELDS(username, player_avatar_ids)
};

struct LoginResponse {
    std::string session_url;
    WIRE_FIELDS(session_url)
};
struct Login {
    static constexpr Request kRequest{"/user/login", eSessionKey::NONE};
    using Reply = LoginResponse;
    std::string secret;
    std::optional<std::string> consent_identifier;
    WIRE_FIELDS(secret, consent_identifier)
};

// Pushed as "session:start".
struct ESStartResponse {
    static constexpr std::string_view kEvent = "session:start";
    std::string session_id, ping_url;
    float ping_interval = 0, keep_alive = 0;  // seconds
    std::vector<Wire::Value> worlds;          // {"world_id", "player_level": {"min", "max"}}
    WIRE_FIELDS(session_id, ping_url, ping_interval, keep_alive, worlds)
};
// Pushed as the session's last word when the server ends it.
inline constexpr std::string_view kSessionEndEvent = "session:end";
// Pushed regularly: a stream that tells nothing for long counts as broken.
inline constexpr std::string_view kKeepAliveEvent = "session:keep-alive";

// Tells the server that the game is still there. Sent to `ping_url`.
struct Ping {
    static constexpr Request kRequest{"/session/ping"};
    using Reply = Nothing;
    std::string type;  // "DEFAULT"; "PRE_AD" and "PRE_IAP" before a longer silence
    WIRE_FIELDS(type)
};
