/*
 * Pairs each message about a Zora sale with the reply it expects: a request names its path and
 * options in kRequest and its answer's type in Reply, and WIRE_FIELDS lists the members of either.
 * The listing is marked as asking, while the three others are marked as spending, use the LAST
 * session key and set a timeout of 15.
 */
#pragma once

#include "net/wire/Shops.h"

// Sales that a host holds in one of the worlds.

struct MPZoraSaleListResponse {
    std::optional<Wire::Value> event_data;  // as MPZoraSaleData takes it
    WIRE_FIELDS(event_data)
};
struct GetZoraSales {
    static constexpr Request kRequest{.path = "/lte/zora/events/list", .asks = true};
    using Reply = MPZoraSaleListResponse;
    WIRE_FIELDS()
};

struct MPZoraSaleCurrencyPurchaseResponse {
    int coupons = 0;  // what is left
    OwnedItem result;
    WIRE_FIELDS(coupons, result)
};
struct BuyZoraSaleItem {
    static constexpr Request kRequest{
        .path = "/lte/zora/purchase/item", .session = eSessionKey::LAST, .spends = true, .timeout = 15};
    using Reply = MPZoraSaleCurrencyPurchaseResponse;
    std::string event_id, item_id;  // the offer's own id
    WIRE_FIELDS(event_id, item_id)
};

struct MPZoraSaleIAPPackPurchaseResponse {
    int coupons = 0;     // what is left
    Wire::Value result;  // rewards
    WIRE_FIELDS(coupons, result)
};
struct BuyZoraSalePack {
    static constexpr Request kRequest{
        .path = "/lte/zora/purchase/pack", .session = eSessionKey::LAST, .spends = true, .timeout = 15};
    using Reply = MPZoraSaleIAPPackPurchaseResponse;
    std::string event_id;
    WIRE_FIELDS(event_id)
};

// No coupon count comes back here, as Reply is Nothing, unlike after either purchase.
struct FightQuenna {
    static constexpr Request kRequest{
        .path = "/lte/zora/battle/quenna", .session = eSessionKey::LAST, .spends = true, .timeout = 15};
    using Reply = Nothing;
    std::string event_id;
    WIRE_FIELDS(event_id)
};
