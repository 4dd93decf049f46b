#pragma once

#include "multiplayer/trading/TradeListUI.h"

// What friends put up and want for it. Those for which the player has nothing can't be chosen.
class MPTradeBrowseUI : public TradeListUI {
public:
    void SetUp();

private:
    void AddCells() override;
    bool CanSelect(const MPTradeCell& cell) const override;
    void SelectionChanged(const MPTradeCell* cell) override;
    bool TryTradingFtue();
};
