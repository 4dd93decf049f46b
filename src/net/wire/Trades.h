#pragma once

#include "content/multiplayer/MPTradeData.h"
#include "net/wire/Request.h"

// Friends swap Kibbos.

struct GetTradeConfig {
    static constexpr Request kRequest{"/trading/config"};
    using Reply = TradeConfig;
    WIRE_FIELDS()
};
