#pragma once

#include "app/PlainState.h"

// Whoever loses in the arena is carried out through the side door.
class TournamentBlackedOutState : public PlainState {
public:
    void OnCreate() override;
    void CreateUI(SceneObject& container) override;

private:
    void UIFinishedHandler();
};
