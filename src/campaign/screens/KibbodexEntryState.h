#pragma once

#include "app/PlainState.h"

// The page of one species in the Kibbodex.
class KibbodexEntryState : public PlainState {
public:
    void OnCreate() override;
    void CreateUI(SceneObject& container) override;

private:
    void UIBackHandler();
};
