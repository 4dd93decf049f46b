#pragma once

#include "app/StateBase.h"

// Two of the player's Kibbos side by side.
class KibboCompareState : public StateBase {
public:
    void OnCreate() override;
    void Activate(SceneObject& container, Transition transInInfo) override;
    void CreateUI(SceneObject& container) override;

private:
    void UIBackHandler();
};
