/*
 * Shows one logo per activation and then moves on to SaveConflictState. SetUp starts a countdown
 * whose FinishedEvent brings FinishedHandler, which advances splashState and replaces the state
 * with itself until Complete is reached. From the initial NGW the way is NGW, HXQ, Complete.
 * Meanwhile each activation asks whether CCPA applies and leaves the answer in FernwickUtils,
 * where the terms screen reads it.
 */
#include "services/screens/SplashState.h"

#include "app/App.h"
#include "app/FernwickUtils.h"
#include "app/StateController.h"
#include "engine/input/Input.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Canvas.h"
#include "net/NetworkController.h"
#include "net/NetworkGeneralAPI.h"
#include "profile/SaveDataController.h"
#include "services/Telemetry.h"
#include "ui/EarlyPresses.h"

REGISTER_COMPONENT(SplashState);
REGISTER_COMPONENT(SplashUI);

void SplashState::OnCreate() {
    StateBase::OnCreate();
    _uiResourcePath = "UI/Shared/Splash/Splash";
}

void SplashState::Activate(SceneObject& container, Transition transInInfo) {
    StateBase::Activate(container, std::move(transInInfo));
    dynamic_cast<SplashUI&>(*_ui).SetUp(splashState);
    // Coming back after a finished run starts over: SetUp has shown NGW for Complete, and the step
    // must match for FinishedHandler to go on to HXQ.
    if (splashState == SplashScreenState::Complete) splashState = SplashScreenState::NGW;
    container.GetInParents<EarlyPresses>()->SetEnabled(false);
    AskForPrivacyLaws();
    Start(ActivateComplete());
}

void SplashState::Destroy() {
    // Undoes what Activate did. It needs _ui, so it runs ahead of the base class.
    _ui->object().GetInParents<EarlyPresses>()->SetEnabled(true);
    StateBase::Destroy();
}

void SplashState::AskForPrivacyLaws() {
    // The callback captures nothing and writes only static values, so it may arrive after this
    // state has been replaced.
    App::net->general->IsConsentRequired(eConsentCheckType::CCPA, [](eConsentError error, bool isRequired) {
        FernwickUtils::connectionErrorOnCCPACheck = error != eConsentError::NONE;
        // After an error the earlier value stays, and the flag above tells TermsOfServiceState
        // that it cannot be relied on.
        if (error == eConsentError::NONE) FernwickUtils::useCCPALanguage = isRequired;
        FernwickUtils::TryClearCCPAConsent();
    });
}

void SplashState::AddEvents() { Listen(dynamic_cast<SplashUI&>(*_ui).FinishedEvent, &SplashState::FinishedHandler); }

void SplashState::FinishedHandler() {
    // STUDIO leads to FWK, HXQ ends the run, and both NGW and FWK go on to HXQ.
    if (splashState == SplashScreenState::STUDIO) splashState = SplashScreenState::FWK;
    else if (splashState == SplashScreenState::HXQ) splashState = SplashScreenState::Complete;
    else if (splashState != SplashScreenState::Complete) splashState = SplashScreenState::HXQ;
    if (splashState != SplashScreenState::Complete) {
        return App::states->Replace("SplashState");
    }
    Telemetry::Log("launch.splash_finished");
    auto out = std::make_shared<FadeTransInfo>(), in = std::make_shared<FadeTransInfo>();
    out->duration = in->duration = .25f;
    App::states->Set("SaveConflictState", out, in, false, eStateAction::DEACTIVATE_CURRENT);
}

void SplashUI::SetUp(SplashState::SplashScreenState logo) {
    using enum SplashState::SplashScreenState;
    if (logo == Complete) logo = NGW;
    Part("StudioLogo").SetActive(logo == STUDIO);
    Part("NGWLogo").SetActive(logo == NGW);
    Part("FWKLogo").SetActive(logo == FWK);
    Part("HXQLogo").SetActive(logo == HXQ);
    // HXQ, the last logo, stays for 0.75 seconds, the others for 0.5.
    Start(CountDown(logo == HXQ ? _kLastLogoDelay : _kFinishedDelay));
}

Steps SplashUI::CountDown(float seconds) {
    co_await Seconds(seconds);
    FinishedEvent();
}

// A logo is there for a second, and half of that it fades: buttons would miss the taps that come then.
void SplashUI::OnUpdate() {
    const Transform& logo = Part("SupportButton").transform();
    const Canvas& canvas = *object().GetInParents<Canvas>();
    for (const Touch& touch : Input::touches()) {
        // Touches come in canvas coordinates, the rectangle is in the button's own, hence the way
        // through world space.
        const glm::vec2 place = logo.ToLocal(canvas.ToWorld(touch.position));
        if (touch.phase == Touch::Began && logo.rect().Contains(place)) SupportButtonHandler();
    }
}

void SplashUI::SupportButtonHandler() {
    // Compares for equality, so the fifth tap sends the mail and a sixth does not send another.
    if (++_supportButtonCounter == _kSupportButtonTrigger) App::saveData->EmailSaveContainerToSupport();
}
