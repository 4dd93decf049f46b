#pragma once

#include <optional>

#include "content/MPTradeOfferData.h"
#include "engine/core/Component.h"
#include "multiplayer/data/MPOpponentData.h"
#include "multiplayer/data/MPTradeData.h"

// The player's friends and what is traded with them.
class NetworkFriendAPI : public Component {
public:
    std::vector<MPFriendData> friends;
    std::vector<MPTradeData> friendTrades, ownTrades;
    std::vector<MPTradeKibboData> tradeKibbos;  // of all trades and offers
    std::optional<TradeCooldownData> tradeCooldownData;
    TradeConfig tradeConfig;
};
