#pragma once

#include "net/wire/Request.h"

// How many decks and Kibbos a player can have, and what more of them cost. Asked for before there is a session, too.

struct PlayerDeckSlotConfigResponse {
    Wire::Value config_data;  // an MPDeckSlotData or MPKibboSlotsData
    WIRE_FIELDS(config_data)
};
struct GetDeckSlotsConfig {
    static constexpr Request kRequest{"/decks/slots/config"};
    using Reply = PlayerDeckSlotConfigResponse;
    WIRE_FIELDS()
};
struct GetKibboSlotsConfig {
    static constexpr Request kRequest{"/kibbo/slots/config"};
    using Reply = PlayerDeckSlotConfigResponse;
    WIRE_FIELDS()
};
