#pragma once

#include "content/LimitedTimePromoData.h"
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

    struct Leaver {
        double time = 0;  // when the receipts go, too
        WIRE_FIELDS(time)
    };
    struct Promotion {
        Wire::Value told;
        LimitedTimePromoData data;
    };
    struct Sold {
        std::string id;
        std::vector<ProductContentData> contents;
    };

    ValidateCouponPurchaseResponse OnValidate(const HttpRequest&, const ValidatePurchase& request);
    IAPDisplayList OnGetDisplayed(const HttpRequest&, const GetDisplayedProducts&);
    Wire::Value OnGetPromotions(const HttpRequest&, const GetPromotions&);
    AmountOfTimeDataCanBeStoredForResponse OnGetStorageTime(const HttpRequest&, const GetDataStorageTime&);
    // By its name at the store. A promotion may be over: its product was paid for all the same.
    Sold Find(const std::string& productId) const;
    void PlayerRemoved(const std::string& playerId);
    void DropOldReceipts();

    GameServer& _server;
    Accounts& _accounts;
    Players& _players;
    Rewards& _rewards;
    std::vector<Promotion> _promotions;  // past ones, too
    const bool _allowsTrials;            // purchases of the game's own stand-in for a store, which cost nothing
    const int _receiptMonths;            // that they are kept after an account was deleted
    Table<Order> _orders;                // by their number at the store, held by the buyer
    Table<Leaver> _leavers;              // by player, who has no account any more
    Allowances _hurry{20, .1f};          // by player: receipts stay for good, and nobody buys faster
    Schedule::Plan _dropping;
};
