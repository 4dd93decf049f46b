#pragma once

#include "app/PlainState.h"

// Who made the game, and the libraries that it stands on.
class CreditsState : public PlainState {
public:
    void OnCreate() override;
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
