#pragma once

#include "app/PlainState.h"

// Two online Kibbos side by side.
class MPKibboCompareState : public PlainState {
public:
    void OnCreate() override;
    void CreateUI(SceneObject& container) override;

private:
    void UIBackHandler();
};
