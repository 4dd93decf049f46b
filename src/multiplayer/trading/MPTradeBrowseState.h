#pragma once

#include "app/PlainState.h"

class MPTradeBrowseUI;
class MPTradeCell;

// Friends' open trades, to make an offer for one.
class MPTradeBrowseState : public PlainState {
public:
    void OnCreate() override;
    void CreateUI(SceneObject& container) override;
    void AddEvents() override;

private:
    MPTradeBrowseUI* tradeUI() const;

    void OnFriendTradesUpdated();
    void UISelectHandler(const MPTradeCell& cell);
    void UIBackHandler();
};
