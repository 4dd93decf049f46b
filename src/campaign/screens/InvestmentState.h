#pragma once

#include "app/PlainState.h"

class InvestmentUI;

// Lends the player's coins for some hours and pays them back with a profit. The time server says when it is over, so
// turning the device's clock gains nothing.
class InvestmentState : public PlainState {
public:
    void OnCreate() override;
    void Activate(SceneObject& container, Transition transInInfo) override;
    void CreateUI(SceneObject& container) override;
    void AddEvents() override;
    void SetAsCurrentComplete() override;

private:
    InvestmentUI* investmentUI() const;
    Steps RefreshTime();
    void UIBeginHandler(int index);
    void UIResultsHandler(int index) { Start(Collect(index)); }
    void UIGetMoreCoinHandler();
    void UIBackHandler();
    Steps Begin(int index);
    Steps Collect(int index);

    double _lastInvestmentTimestamp = -1;  // of one begun just now, until the player was asked about notifications
};
