#pragma once

#include "content/WireText.h"
#include "net/wire/Events.h"
#include "net/wire/Request.h"

// Who one is: registering, signing in, the session that follows, and what one tells the others.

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

struct ESStartResponse {
    static constexpr std::string_view kEvent = ES_SESSION_START;
    std::string session_id, ping_url;
    float ping_interval = 0, keep_alive = 0;  // seconds
    std::vector<Wire::Value> worlds;          // {"world_id", "player_level": {"min", "max"}}
    bool answers_repeats = false;  // what pays or gives may be asked for again: an older server does it twice
    WIRE_FIELDS(session_id, ping_url, ping_interval, keep_alive, worlds, answers_repeats)
};

// For good. The secret shows that it is one's own: everybody knows the others' ids.
struct DeleteAccount {
    static constexpr Request kRequest{"/inappdeletion/request-account-deletion", eSessionKey::NONE, true};
    using Reply = Nothing;
    std::optional<std::string> uuid, secret;
    WIRE_FIELDS(uuid, secret)
};

// Goes to the address that the session's start names, whole as it is.
struct Ping {
    static constexpr Request kRequest{"/session/ping", eSessionKey::NONE};
    using Reply = Nothing;
    std::optional<std::string> session_id;
    std::string type;  // "DEFAULT", "PRE_AD" or "PRE_IAP", which announce a silence
    WIRE_FIELDS(session_id, type)
};

// ---- The player's record

struct GetPlayerDetails {
    static constexpr Request kRequest{.path = "/session/player-details", .asks = true};
    using Reply = Wire::Value;  // read and written by MPPlayerData
    using Written = Wire::Written;
    std::vector<std::string> include;
    WIRE_FIELDS(include)
};

// Makes the active deck whole again, and puts an end to the row of won battles.
struct PlayerHealActiveKibboDeckResponse {
    int streak = 0;
    Wire::Value owned_kibboies;
    WIRE_FIELDS(streak, owned_kibboies)
};
struct HealActiveKibboDeck {
    static constexpr Request kRequest{"/session/heal"};
    using Reply = PlayerHealActiveKibboDeckResponse;
    WIRE_FIELDS()
};

struct OwnedAvatar {
    std::string player_avatar_id;
    WIRE_FIELDS(player_avatar_id)
};
struct MigrateAvatars {
    static constexpr Request kRequest{"/session/player-avatar/migrate"};
    using Reply = std::vector<OwnedAvatar>;
    std::vector<std::string> player_avatar_ids;
    WIRE_FIELDS(player_avatar_ids)
};
struct BuyAvatarResponse {
    int coins = 0, coupons = 0;  // what is left
    OwnedAvatar result;
    WIRE_FIELDS(coins, coupons, result)
};
struct BuyAvatar {
    static constexpr Request kRequest{"/session/player-avatar/buy", eSessionKey::FIRST, true};
    using Reply = BuyAvatarResponse;
    std::string player_avatar_id;
    WIRE_FIELDS(player_avatar_id)
};
struct SetActiveAvatar {
    static constexpr Request kRequest{"/session/player-avatar/set-active"};
    using Reply = Nothing;
    std::string player_avatar_id;
    WIRE_FIELDS(player_avatar_id)
};

struct PlayerPurchaseDimensionResponse {
    int coupons = 0;  // what is left
    bool dimension_1_owned = false, dimension_2_owned = false, dimension_3_owned = false, dimension_4_owned = false,
         dimension_5_owned = false, dimension_6_owned = false, dimension_7_owned = false;
    WIRE_FIELDS(coupons, dimension_1_owned, dimension_2_owned, dimension_3_owned, dimension_4_owned, dimension_5_owned,
                dimension_6_owned, dimension_7_owned)
};
struct QueryDimensions {
    static constexpr Request kRequest{.path = "/session/dimensions/query", .asks = true};
    using Reply = PlayerPurchaseDimensionResponse;
    WIRE_FIELDS()
};
struct BuyDimension {
    static constexpr Request kRequest{"/session/dimensions/buy", eSessionKey::FIRST, true};
    using Reply = PlayerPurchaseDimensionResponse;
    int dimension_to_buy_id = 0;
    WIRE_FIELDS(dimension_to_buy_id)
};

// ---- Pushed to the player

struct VideoRewardReceivedResponse {
    static constexpr std::string_view kEvent = ES_VIDEO_REWARD;
    int quantity = 0;  // coins now held
    int amount_received = 0, amount = 0;
    WIRE_FIELDS(quantity, amount_received, amount)
};
struct VideoRewardGlimmetReceivedResponse {
    static constexpr std::string_view kEvent = ES_VIDEO_REWARD_GLIMMET;
    std::string incentive_id;
    Wire::Value rewards;
    WIRE_FIELDS(incentive_id, rewards)
};

// ---- What the others see

struct SetPlayerState {
    static constexpr Request kRequest{"/session/state"};
    using Reply = Nothing;
    std::string state;  // a name of eMPOpponentState
    WIRE_FIELDS(state)
};
struct EmoteToUser {
    static constexpr Request kRequest{"/session/emote/p2p"};
    using Reply = Nothing;
    std::string player_id, emote;
    WIRE_FIELDS(player_id, emote)
};
struct EmoteToRoom {
    static constexpr Request kRequest{"/session/emote/room"};
    using Reply = Nothing;
    std::string emote;
    WIRE_FIELDS(emote)
};
// Pushed as "emote:p2p" and "emote:room".
struct EmoteResponse {
    std::string player_id, emote;
    WIRE_FIELDS(player_id, emote)
};
struct FlagPlayer {
    static constexpr Request kRequest{"/session/player-flag"};
    using Reply = Nothing;
    std::string player_id;
    WIRE_FIELDS(player_id)
};
