#pragma once

#include "app/StateBase.h"

// The first screen of every launch: holds the start until the player has answered what must be asked.
class ConsentState : public StateBase {
public:
    void OnCreate() override;
    void Activate(SceneObject& container, Transition transInInfo) override;
    void Uncache(Transition transInInfo) override;
    void SetAsCurrentComplete() override;

private:
    Steps AskForConsent();
    void GoToNextState();

    static constexpr double kLongestWait = 10;  // seconds; then the game starts without an answer

    bool _isBannerClosed = false;
};

// What shows while the consent service gets ready. Its question and its error are for services that show no pages of
// their own.
class ConsentUI : public UIBase {
public:
    void LateAwake() override;
    void SetLabels() override;
};
