#pragma once

#include "multiplayer/trading/TradeListUI.h"

// What friends offer for one of the player's Kibbos.
class MPTradeOfferBrowseUI : public TradeListUI {
public:
    void SetUp(const std::string& tradeID);

private:
    void AddCells() override;
    bool CanSelect(const MPTradeCell&) const override { return true; }

    std::string _tradeID;
};
