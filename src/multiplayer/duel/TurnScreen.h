#pragma once

#include "app/PlainState.h"

// A screen that players may look into while an online battle waits for their move. It shows the battle's clock at the top
// and closes by itself when the turn is over.
class TurnScreen : public PlainState {
public:
    void CreateUI(SceneObject& container) override;
    void AddEvents() override;
    void TransitionInComplete() override;

protected:
    // Leads back to the battle.
    virtual void LeaveForTurn() = 0;

private:
    void TurnResultHandler();
};
