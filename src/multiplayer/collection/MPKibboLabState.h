#pragma once

#include "app/PlainState.h"

// The front desk of the online worlds' lab.
class MPKibboLabState : public PlainState {
public:
    void OnCreate() override;
    void Activate(SceneObject& container, Transition transInInfo) override;
    void AddEvents() override;

private:
    void UIModifyHandler();
    void UIBackHandler();
};
