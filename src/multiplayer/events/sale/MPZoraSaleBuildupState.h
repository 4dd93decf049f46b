#pragma once

#include "multiplayer/events/sale/SaleScreen.h"
#include "multiplayer/events/sale/SaleStageUI.h"

// Before the sale: a closed curtain, a clock, and somebody who says why it takes so long.
class MPZoraSaleBuildupState : public SaleScreen {
public:
    MPZoraSaleBuildupState() : SaleScreen(eLTEPhase::BUILD_UP) {}

    void OnCreate() override;
    void TransitionInComplete() override;

private:
    void LeaveFor(eLTEPhase next) override;
};

class MPZoraSaleBuildupUI : public SaleStageUI {
public:
    void LateAwake() override;
    void AddEvents() override;
    void SetLabels() override;

private:
    LocalizedText clockText() const override;
    void MenuBtnPressedHandler(int) { BackEvent(); }
};
