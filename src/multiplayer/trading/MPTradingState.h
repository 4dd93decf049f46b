/*
 * Declares the state behind the entrance to trading, which feeds the counters of MPTradingUI and
 * answers its three events by changing state.
 */
#pragma once

#include "app/PlainState.h"

class MPTradingUI;

// The hub of trading, above the world.
class MPTradingState : public PlainState {
public:
    void OnCreate() override;
    void Activate(SceneObject& container, Transition transInInfo) override;
    void CreateUI(SceneObject& container) override;
    void AddEvents() override;

private:
    MPTradingUI* tradeUI() const;

    void OnTradeDataUpdated();
    void UIBrowseHandler();
    void UITradesHandler();
    void UIBackHandler();
};
