#pragma once

#include "app/StateBase.h"

// Who made the game, and the libraries that it stands on.
class CreditsState : public StateBase {
public:
    void OnCreate() override;
    void Activate(SceneObject& container, Transition transInInfo) override;
    void AddEvents() override;

private:
    void BackHandler();
};

class CreditsUI : public UIBase {
public:
    Event<> BackEvent;

    void LateAwake() override;
    void SetLabels() override;

private:
    void MenuHandler(int index);
};
