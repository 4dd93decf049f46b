#pragma once

#include "app/PlainState.h"

// Somebody carries a beaten player to the healer's.
class MPBlackedOutState : public PlainState {
public:
    void OnCreate() override;
    void CreateUI(SceneObject& container) override;

private:
    void UIFinishedHandler();
};
