#pragma once

#include "multiplayer/trading/TradeListUI.h"

// The player's own trades in their places. The first place is free, but rests after each trade; the others cost
// coupons.
class MPTradeManageUI : public TradeListUI {
public:
    void SetUp();
    // Explains why nothing can be done here, and leads back.
    void HandleNoTradeableKibbos();

    void SetLabels() override;

private:
    void AddCells() override;
    bool CanSelect(const MPTradeCell& cell) const override;
    void SelectionChanged(const MPTradeCell* cell) override;
    void BackPressed() override;
    bool TryTradingFtue();
    void GoOn();
};
