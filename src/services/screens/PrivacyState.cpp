/*
 * Gathers the documents about the player's data and the ways to change what was agreed. PrivacyUI
 * raises an event for each of its added buttons, and PrivacyState answers by opening a page of the
 * support site, going to ConsentState or going back. ShowBanner stands apart: the UI itself calls
 * the consent service, without an event or a change of state.
 */
#include "services/screens/PrivacyState.h"

#include "app/App.h"
#include "app/GameDefs.h"
#include "app/SharedStatInfo.h"
#include "app/Sounds.h"
#include "app/StateController.h"
#include "content/text/TextDefs.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Label.h"
#include "profile/SaveDataController.h"
#include "services/OneTrustController.h"
#include "services/SupportSite.h"

REGISTER_COMPONENT(PrivacyState);
REGISTER_COMPONENT(PrivacyUI);

void PrivacyState::OnCreate() {
    PlainState::OnCreate();
    _uiResourcePath = "UI/Shared/Privacy/Privacy";
}

void PrivacyState::AddEvents() {
    auto& screen = dynamic_cast<PrivacyUI&>(*_ui);
    Listen(screen.TermsOfUsePressedEvent, &PrivacyState::TermsOfUseHandler);
    Listen(screen.PrivacyPolicyPressedEvent, &PrivacyState::PrivacyPolicyHandler);
    Listen(screen.PrivacyCenterPressedEvent, &PrivacyState::PrivacyCenterHandler);
    // Ad choices have an event of their own but share the handler of the privacy center, so both
    // open the same page.
    Listen(screen.AdChoicesPressedEvent, &PrivacyState::PrivacyCenterHandler);
    Listen(screen.TargetedContentPressedEvent, &PrivacyState::TargetedContentHandler);
    Listen(screen.BackPressedEvent, &PrivacyState::BackHandler);
}

void PrivacyState::TermsOfUseHandler() { SupportSite::Open("terms"); }
void PrivacyState::PrivacyPolicyHandler() { SupportSite::Open("privacy"); }
void PrivacyState::PrivacyCenterHandler() { SupportSite::Open("center"); }

void PrivacyState::TargetedContentHandler() {
    // Set before the move, because ConsentState chooses its way out by consentInfo: with
    // isNextStateBack set it goes back to where it was called from.
    SharedStatInfo::consentInfo =
        std::make_shared<ConsentInfo>(ConsentInfo{eConsentCheckType::GDPR, GameDefs::kConsentLaunchId, true, ""});
    App::states->GoTo("ConsentState");
}

void PrivacyState::BackHandler() { App::states->GoBack(); }

void PrivacyUI::Describe(ComponentType& type) { type.Handler("ShowBanner", &PrivacyUI::ShowBanner); }

void PrivacyUI::LateAwake() {
    AddButton("Box/Documents/TermsOfUse", TermsOfUsePressedEvent, TextDefs::TERMS_OF_SERVICE_TERMS_OF_USE_TITLE);
    AddButton("Box/Documents/PrivacyPolicy", PrivacyPolicyPressedEvent,
              TextDefs::TERMS_OF_SERVICE_PRIVACY_POLICY_TITLE);
    AddButton("Box/Documents/PrivacyCenter", PrivacyCenterPressedEvent, TextDefs::PRIVACY_CENTER_BTN_TITLE);
    AddButton("Box/Documents/AdChoices", AdChoicesPressedEvent, TextDefs::AD_CHOICES_BTN_TITLE);
    AddButton("Box/TargetedContent", TargetedContentPressedEvent, TextDefs::TARGETED_CONTENT_BTN_TITLE);
    AddButton("Back", BackPressedEvent);
    const auto& checks = App::saveData->settings.consentChecks;
    const auto applies = [&checks](eConsentCheckType law) {
        // Looks up without inserting, so asking leaves the saved checks as they were. A law that
        // was never checked counts as one that doesn't apply.
        const auto answer = checks.find(law);
        return answer != checks.end() && answer->second;
    };
    // Shown with GDPR true and CCPA false or absent; with both true it stays hidden. This is
    // decided once, when the screen awakes.
    Part("Box/TargetedContent").SetActive(applies(eConsentCheckType::GDPR) && !applies(eConsentCheckType::CCPA));
}

void PrivacyUI::SetLabels() {
    ButtonsUI::SetLabels();
    // These two labels belong to none of the buttons added in LateAwake, so they are set here by
    // hand.
    Part<Label>("Box/PrivacySettings/Face/Label").SetText(TextDefs::CONSENT_PREFERENCES_TITLE());
    Part<Label>("Ribbon/Label").SetText(TextDefs::SETTINGS_BTN_PRIVACY_SETTINGS());
}

void PrivacyUI::ShowBanner() {
    PlayButtonSound();
    // The start asks with false, and goes on if no banner comes. Here the argument is true and the
    // result isn't needed, as the player stays on this screen.
    App::oneTrustController->ShowBanner(true);
}
