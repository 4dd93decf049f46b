#pragma once

#include "app/PlainState.h"
#include "multiplayer/events/sale/SaleStageUI.h"

// After a battle against Quenna: what she makes of it. Then the road goes on as after other battles.
class MPZoraSalePostBattleState : public PlainState {
public:
    void OnCreate() override;
    void TransitionInComplete() override;

private:
    void DialogueFinishedHandler();
};

class MPZoraSalePostBattleUI : public SaleStageUI {
public:
    void Celebrate();
};
