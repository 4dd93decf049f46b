#pragma once

#include "app/StateBase.h"

// After a lost battle somebody carries the player home, to the healing centre.
class BlackedOutState : public StateBase {
public:
    void OnCreate() override;
    void Activate(SceneObject& container, Transition transInInfo) override;
    void CreateUI(SceneObject& container) override;

private:
    void UIFinishedHandler();
};
