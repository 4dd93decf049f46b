#pragma once

#include "app/StateBase.h"

// The page of one species in the Kibbodex.
class KibbodexEntryState : public StateBase {
public:
    void OnCreate() override;
    void Activate(SceneObject& container, Transition transInInfo) override;
    void CreateUI(SceneObject& container) override;

private:
    void UIBackHandler();
};
