#pragma once

#include "net/wire/Shops.h"
#include "server/accounts/Till.h"

// The salesman: items and avatars for coins, coupons or both. What the tables say is what is taken.
class Shop {
public:
    explicit Shop(GameServer& server);

private:
    BuyItemResponse OnBuyItem(Session& session, const BuyItem& request);
    BuyAvatarResponse OnBuyAvatar(Session& session, const BuyAvatar& request);

    void Pay(const std::string& playerId, int coins, int coupons);

    Players& _players;
    Till& _till;
};
