#pragma once

#include <string>

#include "content/RewardData.h"
#include "content/Wire.h"

// What a player gives and wants for it.
struct MPTradeData {
    static constexpr const char* kAnyKibbo = "any";

    std::string trade_id;
    std::string player_id;
    std::string kibbo_trade_id;  // the Kibbo's net id
    std::string kibbo_request;   // a species or kAnyKibbo
    KibboVariant request_variant = KibboVariant::Normal;
    bool is_free_trade = false;
};

// A Kibbo as it was when it was offered.
struct MPTradeKibboData {
    std::string net_id;
    std::string kibbo_id;
    int level = 0;
    KibboVariant variant = KibboVariant::Normal;
};

// Until when there is no free trade.
struct TradeCooldownData {
    double expiry = 0;  // seconds since 1970 on the server's clock
};

struct TradeConfig {
    int premium_trade_cost = 0;  // coupons for a trade that isn't free
    int max_trades = 0;          // of one player at a time
    int trade_cooldown_minutes = 0;
    WIRE_FIELDS(premium_trade_cost, max_trades, trade_cooldown_minutes)
};
