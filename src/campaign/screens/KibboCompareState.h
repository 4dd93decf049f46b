#pragma once

#include "app/PlainState.h"

// Two of the player's Kibbos side by side.
class KibboCompareState : public PlainState {
public:
    void OnCreate() override;
    void CreateUI(SceneObject& container) override;

private:
    void UIBackHandler();
};
