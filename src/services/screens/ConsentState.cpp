/*
 * Holds the player until the consent service has been asked for its banner, and then moves on.
 * AskForConsent starts with the activation and leaves at once if there is no banner to show.
 * Otherwise the state stays until Uncache marks the banner as closed and SetAsCurrentComplete acts
 * on that mark.
 */
#include "services/screens/ConsentState.h"

#include "app/App.h"
#include "app/LoadingScreen.h"
#include "app/SharedStatInfo.h"
#include "app/StateController.h"
#include "content/text/TextDefs.h"
#include "engine/core/Engine.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Label.h"
#include "services/OneTrustController.h"

REGISTER_COMPONENT(ConsentState);
REGISTER_COMPONENT(ConsentUI);

void ConsentState::OnCreate() {
    StateBase::OnCreate();
    _uiResourcePath = "UI/Shared/Consent/Consent";
    showLoadingScreen = true;
}

void ConsentState::Activate(SceneObject& container, Transition transInInfo) {
    StateBase::Activate(container, std::move(transInInfo));
    Start(AskForConsent());
}

Steps ConsentState::AskForConsent() {
    co_await ActivateComplete();
    const double latest = Engine::Get().clock.realTime + kLongestWait;
    co_await Until(
        [latest] { return App::oneTrustController->Initialized() || Engine::Get().clock.realTime > latest; });
    // ShowBanner is reached only if the service got ready within the ten seconds; a late service
    // and a banner that isn't shown both lead on.
    if (!App::oneTrustController->Initialized() || !App::oneTrustController->ShowBanner(false)) GoToNextState();
}

void ConsentState::Uncache(Transition transInInfo) {
    StateBase::Uncache(std::move(transInInfo));
    _isBannerClosed = true;
}

void ConsentState::SetAsCurrentComplete() {
    // The mark is cleared as it is read, so one return leads on only once.
    if (std::exchange(_isBannerClosed, false)) GoToNextState();
}

void ConsentState::GoToNextState() {
    // Taken out and emptied, so that a later visit can't follow an old request. Without any info
    // the way leads to SplashState.
    const auto info = std::exchange(SharedStatInfo::consentInfo, nullptr);
    if (info && info->isNextStateBack) App::states->GoBack();
    else
        App::states->Set("SplashState", nullptr, Fade(), false, eStateAction::DEACTIVATE_CURRENT);  // nothing shows yet
}

void ConsentUI::LateAwake() { Part<LoadingScreen>("Waiting").SetNeeded(true); }
void ConsentUI::SetLabels() {
    Part<Label>("Waiting/Picture/Label").SetText(TextDefs::INTERSTITIAL_LOADING());
    Part<Label>("Question/Continue/Face/Label").SetText(TextDefs::CONSENT_CONTINUE_BTN_TITLE());
    Part<Label>("Error/Continue/Face/Label").SetText(TextDefs::CONSENT_CONTINUE_BTN_TITLE());
    Part<Label>("Error/Text").SetText(TextDefs::CONSENT_ERROR_DESCRIPTION());
}
