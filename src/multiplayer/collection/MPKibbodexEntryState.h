#pragma once

#include "app/PlainState.h"

// The page of one online species, in the look of the Kibbo from which the player came.
class MPKibbodexEntryState : public PlainState {
public:
    void OnCreate() override;
    void CreateUI(SceneObject& container) override;

private:
    void UIBackHandler();
};
