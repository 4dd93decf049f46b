#pragma once

#include "net/wire/Events.h"
#include "net/wire/Request.h"

// Sales that a host holds in one of the worlds.

struct MPZoraSaleListResponse {
    std::optional<Wire::Value> event_data;  // as MPZoraSaleData takes it
    WIRE_FIELDS(event_data)
};
struct GetZoraSales {
    static constexpr Request kRequest{.path = "/lte/zora/events/list", .timeout = 15};
    using Reply = MPZoraSaleListResponse;
    WIRE_FIELDS()
};
