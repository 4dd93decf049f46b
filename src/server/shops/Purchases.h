#pragma once

#include "net/wire/Shops.h"
#include "server/accounts/Accounts.h"
#include "server/accounts/Rewards.h"

// What is sold for real money: the server checks each purchase, and gives what it contains once.
class Purchases {
public:
    explicit Purchases(GameServer& server);

private:
    struct Order {
        std::string player_id, product_id;
        WIRE_FIELDS(player_id, product_id)
    };

    ValidateCouponPurchaseResponse OnValidate(const HttpRequest&, const ValidatePurchase& request);
    IAPDisplayList OnGetDisplayed(const HttpRequest&, const GetDisplayedProducts&);
    Wire::Value OnGetPromotions(const HttpRequest&, const GetPromotions&);

    Accounts& _accounts;
    Players& _players;
    Rewards& _rewards;
    const Wire::Value _promotions;
    const bool _allowsTrials;  // purchases of the game's own stand-in for a store, which cost nothing
    Table<Order> _orders;      // by their number at the store
};
