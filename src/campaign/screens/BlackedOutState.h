#pragma once

#include "app/PlainState.h"

// After a lost battle somebody carries the player home, to the healing centre.
class BlackedOutState : public PlainState {
public:
    void OnCreate() override;
    void CreateUI(SceneObject& container) override;

private:
    void UIFinishedHandler();
};
