#pragma once

#include "net/wire/Request.h"

// What the server knows of the player who is signed in.

struct PlayerDetails {
    static constexpr Request kRequest{"/session/player-details"};
    using Reply = Wire::Value;         // as MPPlayerData gives and takes it
    std::vector<std::string> include;  // "tags", "avatars", "currency" ...: only these parts are told
    WIRE_FIELDS(include)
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
struct SetActiveAvatar {
    static constexpr Request kRequest{"/session/player-avatar/set-active"};
    using Reply = Nothing;
    std::string player_avatar_id;
    WIRE_FIELDS(player_avatar_id)
};

// What the others see the player do: "WORLD", "OCCUPIED" ...
struct SetState {
    static constexpr Request kRequest{"/session/state"};
    using Reply = Nothing;
    std::string state;
    WIRE_FIELDS(state)
};

struct PlayerPurchaseDimensionResponse {
    int coupons = 0;
    bool dimension_1_owned = false, dimension_2_owned = false, dimension_3_owned = false, dimension_4_owned = false,
         dimension_5_owned = false, dimension_6_owned = false, dimension_7_owned = false;
    WIRE_FIELDS(coupons, dimension_1_owned, dimension_2_owned, dimension_3_owned, dimension_4_owned, dimension_5_owned,
                dimension_6_owned, dimension_7_owned)
};
struct QueryDimensions {
    static constexpr Request kRequest{"/session/dimensions/query"};
    using Reply = PlayerPurchaseDimensionResponse;
    WIRE_FIELDS()
};

struct FlagPlayer {
    static constexpr Request kRequest{"/session/player-flag"};
    using Reply = Nothing;
    std::string player_id;
    WIRE_FIELDS(player_id)
};
