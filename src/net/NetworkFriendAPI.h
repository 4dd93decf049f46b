#pragma once

#include <optional>

#include "content/MPTradeOfferData.h"
#include "content/multiplayer/MPOpponentData.h"
#include "content/multiplayer/MPTradeData.h"
#include "engine/core/Component.h"

// The player's friends and what is traded with them.
class NetworkFriendAPI : public Component {
public:
    std::vector<MPFriendData> friends;
    std::vector<MPTradeData> friendTrades, ownTrades;
    std::vector<MPTradeKibboData> tradeKibbos;  // of all trades and offers
    std::optional<TradeCooldownData> tradeCooldownData;
    TradeConfig tradeConfig;
};
