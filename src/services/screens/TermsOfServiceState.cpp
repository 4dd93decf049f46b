/*
 * Shows the terms and stores the player's consent before the game goes on. The view picks its text
 * and buttons by ShouldUseCCPALanguage, and AcceptHandler uses the same test to decide what to
 * record. Both depend on the check made by SplashState; if that failed, a popup sends the player
 * back there to repeat it.
 */
#include "services/screens/TermsOfServiceState.h"

#include "app/App.h"
#include "app/AudioController.h"
#include "app/FernwickUtils.h"
#include "app/GameDefs.h"
#include "app/GenericPopupState.h"
#include "app/StateController.h"
#include "content/AudioDefs.h"
#include "content/text/TextDefs.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Label.h"
#include "profile/SaveDataController.h"
#include "services/SupportSite.h"

REGISTER_COMPONENT(TermsOfServiceState);
REGISTER_COMPONENT(TermsOfServiceUI);

void TermsOfServiceState::OnCreate() {
    PlainState::OnCreate();
    _uiResourcePath = "UI/Shared/TermsOfService/TermsOfService";
}

void TermsOfServiceState::Create() {
    PlainState::Create();
    App::sound->PlaySoundtrack(AudioDefs::ST_THEME_TUNE, AudioDefs::ST_THEME_TUNE_V);
}

// Nobody can accept terms when it is unknown which ones hold.
void TermsOfServiceState::TransitionInComplete() {
    PlainState::TransitionInComplete();
    // Set by SplashState when its request failed.
    if (!FernwickUtils::connectionErrorOnCCPACheck) return;
    App::states->Get<GenericPopupState>()->Ask(TextDefs::TERMS_OF_SERVICE_NO_CONNECTION_POPUP().value_or(""), {}, true,
                                               {this, &TermsOfServiceState::NoConnectionHandler});
}

// Whatever the answer, the splash screen comes next, because its activation sends the CCPA request
// again.
void TermsOfServiceState::NoConnectionHandler(int) { App::states->ChangeTo("SplashState"); }

void TermsOfServiceState::AddEvents() {
    auto& screen = dynamic_cast<TermsOfServiceUI&>(*_ui);
    Listen(screen.TermsOfUseEvent, &TermsOfServiceState::TermsOfUseHandler);
    Listen(screen.PrivacyPolicyEvent, &TermsOfServiceState::PrivacyPolicyHandler);
    Listen(screen.AcceptEvent, &TermsOfServiceState::AcceptHandler);
    Listen(screen.DeclineEvent, &TermsOfServiceState::DeclineHandler);
}

void TermsOfServiceState::TermsOfUseHandler() { SupportSite::Open("terms"); }
void TermsOfServiceState::PrivacyPolicyHandler() { SupportSite::Open("privacy"); }

void TermsOfServiceState::DeclineHandler() {
    // Nothing is stored and no handler is given, so the player stays on this screen and can still
    // accept.
    App::states->Get<GenericPopupState>()->Ask(TextDefs::TERMS_OF_SERVICE_DECLINED_POPUP().value_or(""), {}, true, {});
}

void TermsOfServiceState::AcceptHandler() {
    SettingsSaveData& settings = App::saveData->settings;
    // The value in the settings is the one saved below; the one in FernwickUtils serves the
    // running game.
    settings.isTermsOfServiceAccepted = FernwickUtils::isTermsAccepted = true;
    if (FernwickUtils::ShouldUseCCPALanguage()) {
        const auto reset = settings.consentAnswers.find(GameDefs::kCCPAReset);
        // An existing answer is set to true, but a missing one is not added.
        if (reset != settings.consentAnswers.end()) reset->second = true;
        settings.consentChecks[eConsentCheckType::CCPA] = true;
    }
    App::saveData->Save(eSaveDataType::SETTINGS);
    const bool isMenuNext = App::saveData->IsMultiplayerUnlocked();
    // The theme started in Create plays on into the main menu and is stopped only when the
    // campaign comes next.
    if (!isMenuNext) App::sound->StopSoundtrack(.5f);
    App::states->Set(isMenuNext ? "MainMenuState" : GameDefs::GetCurrentCampaignState(), Fade(), Fade(), false,
                     eStateAction::DEACTIVATE_CURRENT);
}

void TermsOfServiceUI::LateAwake() {
    AddButton("Box/TermsOfUseButton", TermsOfUseEvent, TextDefs::TERMS_OF_SERVICE_TERMS_OF_USE_TITLE);
    AddButton("Box/PrivacyPolicyButton", PrivacyPolicyEvent, TextDefs::TERMS_OF_SERVICE_PRIVACY_POLICY_TITLE);
    AddButton("Box/AcceptGDPRButton", AcceptEvent, TextDefs::TERMS_OF_SERVICE_ACCEPTED_TITLE);
    // Both accept buttons raise the same event. SetLabels shows just one of them, so AcceptHandler
    // need not know which was pressed.
    AddButton("Box/AcceptCCPAButton", AcceptEvent, TextDefs::TERMS_OF_SERVICE_ACCEPTED_TITLE);
    AddButton("Box/DeclineButton", DeclineEvent, TextDefs::TERMS_OF_SERVICE_DECLINE_TITLE);
}

void TermsOfServiceUI::SetLabels() {
    ButtonsUI::SetLabels();
    const bool isCCPA = FernwickUtils::ShouldUseCCPALanguage();
    Part<Label>("Box/Description")
        .SetText(isCCPA ? TextDefs::TERMS_OF_SERVICE_CCPA_DESCRIPTION() : TextDefs::TERMS_OF_SERVICE_DESCRIPTION());
    Part("Box/AcceptGDPRButton").SetActive(!isCCPA);
    Part("Box/AcceptCCPAButton").SetActive(isCCPA);
    // Declining is offered only with the CCPA text.
    Part("Box/DeclineButton").SetActive(isCCPA);
}
