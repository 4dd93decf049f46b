#pragma once

#include "app/StateBase.h"

// Shows the logos, one at each activation, and goes on to the player's saved game.
class SplashState : public StateBase {
public:
    enum class SplashScreenState { STUDIO, NGW, FWK, HXQ, Complete };

    void OnCreate() override;
    void Activate(SceneObject& container, Transition transInInfo) override;
    void AddEvents() override;
    eDeepLinkError IsDeepLinkingSafe() override { return eDeepLinkError::NONE; }

private:
    void AskForPrivacyLaws();
    void FinishedHandler();
    void TappedHandler();

    static constexpr int _kTapsForSupport = 5;  // on the logos; they write to the support team

    SplashScreenState splashState = SplashScreenState::NGW;
    int _supportTaps = 0;
};

class SplashUI : public UIBase {
public:
    Event<> FinishedEvent, TappedEvent;
    // Shows a logo for a moment.
    void SetUp(SplashState::SplashScreenState logo);

    void OnUpdate() override;

private:
    Steps CountDown(float seconds);

    static constexpr float _kFinishedDelay = .5f, _kLastLogoDelay = .75f;
};
