#pragma once

#include "app/StateBase.h"

// Shows the logos, one at each activation, and goes on to the player's saved game.
class SplashState : public StateBase {
public:
    enum class SplashScreenState { STUDIO, NGW, FWK, HXQ, Complete };

    void OnCreate() override;
    void Activate(SceneObject& container, Transition transInInfo) override;
    void AddEvents() override;
    void Destroy() override;

private:
    void AskForPrivacyLaws();
    void FinishedHandler();

    SplashScreenState splashState = SplashScreenState::NGW;
};

class SplashUI : public UIBase {
public:
    Event<> FinishedEvent;
    // Shows a logo for a moment.
    void SetUp(SplashState::SplashScreenState logo);

    void OnUpdate() override;

private:
    Steps CountDown(float seconds);
    void SupportButtonHandler();

    static constexpr float _kFinishedDelay = .5f, _kLastLogoDelay = .75f;
    static constexpr int _kSupportButtonTrigger = 5;  // taps on one logo; they write to the support team

    int _supportButtonCounter = 0;
};
