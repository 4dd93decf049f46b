#include "server/trades/Trades.h"

static const Service<Trades> service;

Trades::Trades(GameServer& server) : _config(Wire::As<TradeConfig>(server.Config("trades"))) {
    server.Answer(this, &Trades::OnGetTradeConfig);
}

Wire::Value Trades::OnGetTradeConfig(const HttpRequest&, const GetTradeConfig&) { return Wire::Write(_config); }
