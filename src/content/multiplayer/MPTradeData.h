#pragma once

#include "content/MPOpponentKibboData.h"

// What a player gives and wants for it.
struct MPTradeData {
    static constexpr const char* kAnyKibbo = "any";

    std::string trade_id;
    std::string player_id;
    std::string kibbo_trade_id;  // the Kibbo's net id
    std::string kibbo_request;   // a species or kAnyKibbo
    KibboVariant request_variant = KibboVariant::Normal;
    bool is_free_trade = false;
    WIRE_FIELDS(trade_id, player_id, kibbo_trade_id, kibbo_request, request_variant, is_free_trade)
};

struct MPTradeKibboAttackData {
    std::string net_id;  // of its Kibbo
    std::string attack_id;
    int position = 0;
    int pp = 0, pp_stat = 0;  // uses left, in both
    WIRE_FIELDS(net_id, attack_id, position, pp, pp_stat)
};

// A Kibbo as it was when it was offered.
struct MPTradeKibboData {
    std::string net_id;
    std::string kibbo_id;
    int xp = 0;
    int level = 0, level_confirmed = 0;
    int hp = 0;
    int hp_stat = 0, attack_stat = 0, defence_stat = 0, speed_stat = 0;
    int xp_lower = 0, xp_upper = 0;
    KibboVariant variant = KibboVariant::Normal;
    std::vector<MPTradeKibboAttackData> owned_attacks;  // travel in a list of their own
    WIRE_FIELDS(net_id, kibbo_id, xp, level, level_confirmed, hp, hp_stat, attack_stat, defence_stat, speed_stat, xp_lower,
                xp_upper, variant)

    MPTradeKibboData() = default;
    explicit MPTradeKibboData(const MPOpponentKibboData& kibbo);
    // As the stats screen and the picker show it.
    MPOpponentKibboData ToOwned() const;
};

// The player's free trades, and until when there is none.
struct TradeCooldownData {
    int trades = 0;
    Wire::Moment expiry;  // on the server's clock
    WIRE_FIELDS(trades, expiry)
};

// A trade that took place.
struct CompleteTradeData {
    std::string completed_trade_id;
    std::string request_player_id, offer_player_id;
    std::string kibbo_request_id, kibbo_offer_id;
    std::string trade_offer_id, trade_request_id;
    bool is_free_trade = false;
    WIRE_FIELDS(completed_trade_id, request_player_id, offer_player_id, kibbo_request_id, kibbo_offer_id, trade_offer_id,
                trade_request_id, is_free_trade)
};

struct TradeConfig {
    int premium_trade_cost = 0;  // coupons for a trade that isn't free
    int max_trades = 0;          // of one player at a time
    int trade_cooldown_minutes = 0;
    WIRE_FIELDS(premium_trade_cost, max_trades, trade_cooldown_minutes)
};
