#pragma once

#include "multiplayer/duel/TurnScreen.h"

// The page of one online species, in the look of the Kibbo from which the player came.
class MPKibbodexEntryState : public TurnScreen {
public:
    void OnCreate() override;
    void CreateUI(SceneObject& container) override;

protected:
    void LeaveForTurn() override;

private:
    void UIBackHandler();
};
