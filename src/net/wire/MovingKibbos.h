#pragma once

#include "net/wire/Events.h"
#include "net/wire/Request.h"

// Kibbos that roam the worlds and can be fought by holders of a pass.

struct TeleportCell {
    int x = 0, z = 0;
    WIRE_FIELDS(x, z)
};
// Where such a Kibbo is, and until when. What is absent or -1 hasn't changed.
struct TeleportMessage {
    std::string event_id, mode_id, shard_id;
    std::optional<int> dimension;
    std::optional<TeleportCell> location;
    std::optional<double> previous_timestamp, timestamp;  // seconds since 1970: when it came, and when it goes
    bool has_claimed_reward = false;
    std::optional<Wire::Moment> next_event_active;
    WIRE_FIELDS(event_id, mode_id, shard_id, dimension, location, previous_timestamp, timestamp, has_claimed_reward,
                next_event_active)
};

struct EventListResponse {
    std::vector<Wire::Value> event_data;         // as MPMovingKibbosData takes them
    std::optional<TeleportMessage> update_data;  // the Kibbo that the player has a pass for
    std::optional<Wire::Moment> next_event_active;
    WIRE_FIELDS(event_data, update_data, next_event_active)
};
struct GetMovingKibbos {
    static constexpr Request kRequest{.path = "/moving-kibbos/events/list", .session = eSessionKey::LAST, .asks = true};
    using Reply = EventListResponse;
    std::string player_id;
    WIRE_FIELDS(player_id)
};

struct PurchasePassResponse {
    int coins = 0, coupons = 0;  // what is left
    std::string shard_id;
    std::optional<TeleportMessage> update_data;
    WIRE_FIELDS(coins, coupons, shard_id, update_data)
};
struct BuyMovingKibbosPass {
    static constexpr Request kRequest{"/moving-kibbos/purchase-pass", eSessionKey::LAST, true};
    using Reply = PurchasePassResponse;
    std::string player_id, event_id, mode_id;
    WIRE_FIELDS(player_id, event_id, mode_id)
};
struct FightMovingKibbo {
    static constexpr Request kRequest{"/moving-kibbos/battle", eSessionKey::LAST, true};
    using Reply = Nothing;
    std::string player_id, event_id;
    WIRE_FIELDS(player_id, event_id)
};
