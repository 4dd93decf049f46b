#pragma once

#include "app/PlainState.h"

class MPTradeCell;
class MPTradeManageUI;

// The player's own trades: look at one, answer offers for it, or make a new one.
class MPTradeManageState : public PlainState {
public:
    void OnCreate() override;
    void CreateUI(SceneObject& container) override;
    void AddEvents() override;

private:
    MPTradeManageUI* tradeUI() const;

    void OnTradeDataUpdated();
    void UISelectHandler(const MPTradeCell& cell);
    void UIBackHandler();
};
