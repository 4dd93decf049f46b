#pragma once

#include "content/MPTradeOfferData.h"
#include "content/multiplayer/MPTradeData.h"
#include "net/wire/Request.h"

// Friends swap Kibbos: one puts a Kibbo up and says what for, others offer theirs, and the first chooses. Whose player
// it is follows from the session; the player ids in the requests are there for older servers.

struct GetTradeConfig {
    static constexpr Request kRequest{.path = "/trading/config", .asks = true};  // answered without a session, too
    using Reply = Wire::Value;  // TradeConfig
    WIRE_FIELDS()
};

struct TradeDataResponse {
    std::vector<MPTradeData> trade_requests;
    std::vector<MPTradeOfferData> trade_offers;
    std::vector<MPTradeKibboData> trade_kibbos;  // all that the others name
    std::vector<MPTradeKibboAttackData> trade_attacks;  // of them all
    std::vector<CompleteTradeData> competed_trades;     // spelled so since the first version
    TradeCooldownData player_cooldown_data;
    WIRE_FIELDS(trade_requests, trade_offers, trade_kibbos, trade_attacks, competed_trades, player_cooldown_data)
};
struct GetTrades {
    static constexpr Request kRequest{.path = "/trading/get-trades", .asks = true};
    using Reply = TradeDataResponse;
    std::string player_id;
    WIRE_FIELDS(player_id)
};

struct TradeRequestCreateResponse {
    MPTradeData trade;
    TradeCooldownData cooldown;
    int coupons = 0;  // left
    WIRE_FIELDS(trade, cooldown, coupons)
};
struct RequestKibboTrade {
    static constexpr Request kRequest{"/trading/request-kibbo", eSessionKey::FIRST, true};
    using Reply = TradeRequestCreateResponse;
    std::string player_id;
    std::string owned_kibbo_id;      // is given
    std::string requested_kibbo_id;  // a species or "any"
    KibboVariant request_variant = KibboVariant::Normal;
    bool is_free_trade = false;
    WIRE_FIELDS(player_id, owned_kibbo_id, requested_kibbo_id, request_variant, is_free_trade)
};

struct TradeOfferCreateResponse {
    MPTradeOfferData offer;
    WIRE_FIELDS(offer)
};
struct OfferKibboTrade {
    static constexpr Request kRequest{"/trading/offer-kibbo", eSessionKey::FIRST, true};
    using Reply = TradeOfferCreateResponse;
    std::string player_id;
    std::string offered_kibbo_id;
    std::string trade_request_id;
    WIRE_FIELDS(player_id, offered_kibbo_id, trade_request_id)
};
struct AnswerTradeOffer {
    static constexpr Request kRequest{"/trading/offer-response", eSessionKey::LAST, true};
    using Reply = Nothing;
    std::string trade_request_id, trade_offer_id;
    bool request_accepted = false;
    WIRE_FIELDS(trade_request_id, trade_offer_id, request_accepted)
};

struct CancelTradeRequest {
    static constexpr Request kRequest{"/trading/cancel-trade", eSessionKey::LAST, true};
    using Reply = Nothing;
    std::string trade_id;
    WIRE_FIELDS(trade_id)
};
struct CancelTradeOffer {
    static constexpr Request kRequest{"/trading/cancel-trade-offer", eSessionKey::LAST, true};
    using Reply = Nothing;
    std::string trade_offer_id;
    WIRE_FIELDS(trade_offer_id)
};
