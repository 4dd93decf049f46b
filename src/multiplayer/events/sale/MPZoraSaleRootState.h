#pragma once

#include "multiplayer/events/sale/SaleScreen.h"
#include "multiplayer/events/sale/SaleStageUI.h"

// The open sale: Quenna greets, explains, and sends the player to her goods. When time is up she says goodbye.
class MPZoraSaleRootState : public SaleScreen {
public:
    MPZoraSaleRootState() : SaleScreen(eLTEPhase::ACTIVE) {}

    void OnCreate() override;
    void AddEvents() override;
    void TransitionInComplete() override;

private:
    void LeaveFor(eLTEPhase next) override;
    void UIItemsHandler();
    void ExplainedHandler();
};

class MPZoraSaleRootUI : public SaleStageUI {
public:
    Event<> ItemsEvent;

    // What Quenna tells a newcomer: on the way to her goods, or coming from there.
    void Explain(bool isFinishing, Callback<> then);

    void AddEvents() override;
    void SetLabels() override;

private:
    void MenuBtnPressedHandler(int index);
};
