#pragma once

#include "multiplayer/trading/SwapShopUI.h"

// The door of the swap shop: friends' trades one way, the player's own the other. Badges count what is new there.
class MPTradingUI : public SwapShopUI {
public:
    Event<> BrowseEvent, TradesEvent, BackEvent;

    void SetCounters(int friendTrades, int friendOffers);
    // Goes on with what newcomers are told, one thing at a time.
    void TryTradingFtue();

    void SetLabels() override;

private:
    void MenuBtnPressedHandler(int index) override;
    void SetCounterDetails(const std::string& button, int count);

    static constexpr int _kCountMax = 99;

    bool _hasOffers = false;
};
