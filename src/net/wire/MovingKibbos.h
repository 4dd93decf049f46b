#pragma once

#include "net/wire/Events.h"
#include "net/wire/Request.h"

// Kibbos that roam the worlds and can be fought by holders of a pass.

struct EventListResponse {
    std::vector<Wire::Value> event_data;     // as MPMovingKibbosData takes them
    std::optional<Wire::Value> update_data;  // where the player's Kibbo is
    std::optional<std::string> next_event_active;
    WIRE_FIELDS(event_data, update_data, next_event_active)
};
struct GetMovingKibbos {
    static constexpr Request kRequest{.path = "/moving-kibbos/events/list", .session = eSessionKey::LAST};
    using Reply = EventListResponse;
    std::string player_id;
    WIRE_FIELDS(player_id)
};
