/*
 * Lists the offers that belong to one trade; SetUp stores the id before Refresh, because AddCells
 * filters all offers on the player's trades by it.
 */
#include "multiplayer/trading/MPTradeOfferBrowseUI.h"

#include "app/App.h"
#include "engine/templates/ComponentType.h"
#include "net/NetworkController.h"
#include "net/NetworkFriendAPI.h"
#include "ui/multiplayer/MPTradeCell.h"

REGISTER_COMPONENT(MPTradeOfferBrowseUI);

void MPTradeOfferBrowseUI::SetUp(const std::string& tradeID) {
    _tradeID = tradeID;
    Refresh();
}

void MPTradeOfferBrowseUI::AddCells() {
    for (const MPTradeOfferData& offer : App::net->friends->friendOffersOnOwnTrades)
        if (offer.trade_id == _tradeID) AddCell().SetUp(offer);
}
