#pragma once

#include "content/multiplayer/MPTradeData.h"
#include "net/wire/Friends.h"
#include "server/core/GameServer.h"

// Friends swap Kibbos.
class Trades {
public:
    explicit Trades(GameServer& server);

private:
    Wire::Value OnGetTradeConfig(const HttpRequest&, const GetTradeConfig&);

    const TradeConfig _config;
};
