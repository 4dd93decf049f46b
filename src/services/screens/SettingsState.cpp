/*
 * Turns the events of SettingsUI into changes of the saved settings, moves to other screens and
 * the two deletion dialogues. Volume changes act at once but are written to disk later, by
 * ManualUpdate. Each dialogue is a chain of Ask calls on the shared popup, where one answer
 * handler puts the next question. _deletingDataType ties the chain together: it is set before the
 * first question, decides how the popup looks, and tells DeletedPopupHandler where to go at the
 * end. Campaign data is deleted locally at once, multiplayer data only after the server has
 * agreed.
 */
#include "services/screens/SettingsState.h"

#include <cmath>

#include "app/App.h"
#include "app/AudioController.h"
#include "app/GameDefs.h"
#include "app/GenericPopupState.h"
#include "app/SharedStatInfo.h"
#include "app/Sounds.h"
#include "app/StateController.h"
#include "content/text/InAppAccountDeletionDefs.h"
#include "content/text/TextDefs.h"
#include "engine/input/Input.h"
#include "engine/templates/ComponentType.h"
#include "net/NetworkController.h"
#include "net/NetworkGeneralAPI.h"
#include "profile/PlayerDefs.h"
#include "services/AnalyticsController.h"
#include "services/BrazeController.h"
#include "services/SocialController.h"
#include "services/SupportSite.h"
#include "services/screens/LanguageState.h"
#include "services/screens/SettingsUI.h"

REGISTER_COMPONENT(SettingsState);

void SettingsState::OnCreate() {
    StateBase::OnCreate();
    _uiResourcePath = "UI/Shared/Settings/Settings";
}

SettingsUI* SettingsState::screen() const { return dynamic_cast<SettingsUI*>(_ui.get()); }

void SettingsState::Activate(SceneObject& container, Transition transInInfo) {
    StateBase::Activate(container, std::move(transInInfo));
    // A dialogue that was left half way must not mark the next popup as dangerous, which Ask does
    // for as long as this is not NONE.
    _deletingDataType = eSaveDataType::NONE;
    // No callback is passed with these requests, so nothing on this screen waits for their
    // results.
    App::net->general->IsConsentRequired(eConsentCheckType::CCPA);
    App::net->general->IsConsentRequired(eConsentCheckType::GDPR);
    App::net->general->InAppDeletionGetAmountOfTimeUserDataStoredForDays();  // the server may be another one by now
    Start(ActivateComplete());
}

void SettingsState::AddEvents() {
    Listen(screen()->SfxVolumeChangedEvent, &SettingsState::SfxVolumeHandler);
    Listen(screen()->MusicVolumeChangedEvent, &SettingsState::MusicVolumeHandler);
    Listen(screen()->LanguagePressedEvent, &SettingsState::LanguageHandler);
    Listen(screen()->CreditsPressedEvent, &SettingsState::CreditsHandler);
    Listen(screen()->PrivacySettingsPressedEvent, &SettingsState::PrivacyHandler);
    Listen(screen()->FAQPressedEvent, &SettingsState::FAQHandler);
    Listen(screen()->SocialPressedEvent, &SettingsState::SocialHandler);
    Listen(screen()->DeleteCampaignPressedEvent, &SettingsState::DeleteCampaignHandler);
    Listen(screen()->DeleteMultiplayerPressedEvent, &SettingsState::DeleteMultiplayerHandler);
    Listen(screen()->BackPressedEvent, &SettingsState::BackHandler);
}

// The player hears every tenth.
void SettingsState::SfxVolumeHandler(float value) {
    _isVolumeUnsaved = true;
    // Stores the new volume and hands back the old one, which the comparison below needs.
    const float before = std::exchange(App::saveData->settings.soundFXVolume, value);
    App::sound->SetSfxVolume(value);
    // Going from 0.42 to 0.44 is silent, as both round to 4; going from 0.44 to 0.46 steps from 4
    // to 5 and clicks. The sound comes after SetSfxVolume, so it plays at the new volume.
    if (std::round(value * 10) != std::round(before * 10)) PlayButtonSound();
}
void SettingsState::MusicVolumeHandler(float value) {
    _isVolumeUnsaved = true;
    App::saveData->settings.musicVolume = value;
    App::sound->SetMusicVolume(value);
}

// Kept as soon as the finger lets go, as the window may be closed next.
void SettingsState::ManualUpdate(float deltaTime) {
    StateBase::ManualUpdate(deltaTime);
    // The flag stays set while a touch is down, so a long drag with many changes ends in a single
    // save.
    if (!_isVolumeUnsaved || !Input::touches().empty()) return;
    _isVolumeUnsaved = false;
    App::saveData->Save(eSaveDataType::SETTINGS);
}

void SettingsState::LanguageHandler() {
    // Set before the state is opened, so that it already holds when LanguageState comes up.
    App::states->Get<LanguageState>()->isFromSettings = true;
    App::states->OpenAbove("LanguageState");
}
void SettingsState::CreditsHandler() {
    App::states->GoTo("CreditsState");
}
void SettingsState::PrivacyHandler() {
    App::states->GoTo("PrivacyState");
}
void SettingsState::FAQHandler() { SupportSite::Open("faq"); }

void SettingsState::BackHandler() { App::states->GoBack(); }

// --- the games service -----------------------------------------------------------------------------------------------

void SettingsState::SocialHandler() {
    if (App::social->IsAuthenticated()) return App::social->ShowAchievementUIOverlay();
    // A second press before the reply would otherwise register the handler twice and open two
    // popups on failure.
    App::social->AuthenticateEvent.Remove(this, &SettingsState::AuthenticateHandler);
    Listen(App::social->AuthenticateEvent, &SettingsState::AuthenticateHandler);
    App::social->Authenticate();
}

void SettingsState::AuthenticateHandler(bool isSuccess) {
    // Each attempt listens for one reply only; SocialHandler registers again for the next.
    App::social->AuthenticateEvent.Remove(this, &SettingsState::AuthenticateHandler);
    if (isSuccess) return App::social->ShowAchievementUIOverlay();
    Ask(TextDefs::SOCIAL_AUTHENTICATE_FAILED().value_or(""), {TextDefs::SOCIAL_AUTHENTICATE_SIGN_IN_BTN().value_or("")},
              &SettingsState::SignInAgainHandler);
}

void SettingsState::SignInAgainHandler(int buttonIndex) {
    // Button 1 is the first one in the list given to Ask. Other indices mean that the player
    // turned the offer down.
    if (buttonIndex != 1) return App::states->ClosePopup();
    // Filled in before the way out is taken, so it is in place by the time the main menu is shown.
    SharedStatInfo::mainMenuInfo = std::make_shared<MainMenuInfo>(MainMenuInfo{true});
    // The way out depends on the mode: with none running the state changes directly, a campaign
    // leaves through GoToGameMode, and a multiplayer game ends its session.
    if (App::currentMode == eGameMode::NONE) App::states->ChangeTo("MainMenuState");
    else if (App::currentMode == eGameMode::CAMPAIGN) GameDefs::GoToGameMode(eGameMode::NONE);
    else App::net->session->Disconnect(eNetSessionDisconnectType::USER_QUIT);
}

// --- deletion --------------------------------------------------------------------------------------------------------

void SettingsState::Ask(const std::string& text, std::vector<std::string> buttons, PopupHandler answer) {
    auto* popup = App::states->Get<GenericPopupState>();
    // The popup stays up after an answer. A handler therefore has to ask again, close it or change
    // the state; AreYouSureAnswer leaves that to the server's reply.
    popup->AskAndStay(text, std::move(buttons), true, {this, answer});
    // Button 1 is the one that carries a deletion forward. The type must be set before Ask is
    // called, or the question appears without the mark.
    if (_deletingDataType != eSaveDataType::NONE) popup->MarkDangerous(1);
}

// The way out of both dialogues when a question is not confirmed. The type is cleared too, so that
// a later popup, such as the one for signing in, is not marked as dangerous.
void SettingsState::CancelDeletion() {
    _deletingDataType = eSaveDataType::NONE;
    App::states->ClosePopup();
}

void SettingsState::DeleteCampaignHandler() {
    _deletingDataType = kCampaign;
    Ask(TextDefs::DELETE_SAVE_DATA_CONFIRM().value_or(""), {TextDefs::DELETE_SAVE_DATA_CONFIRM_BTN().value_or("")},
              &SettingsState::DeleteCampaignAnswer);
}

void SettingsState::DeleteCampaignAnswer(int buttonIndex) {
    if (buttonIndex != 1) return CancelDeletion();
    App::analytics->ResetUserProperties(eGameMode::CAMPAIGN);
    App::braze->ResetUserAttributes(eGameMode::CAMPAIGN);
    App::saveData->Delete(kCampaign);
    PlayerDefs::RemoveAllNotificationsFromWaitingList();  // they spoke of what is gone
    // Writes the result to disk, as Delete is followed by a save here and in ForgetAccount alike.
    App::saveData->Save(eSaveDataType::ALL);
    // _deletingDataType keeps its value here, because DeletedPopupHandler still has to compare it
    // with the current mode.
    Ask(TextDefs::SAVE_DATA_DELETED().value_or(""), {}, &SettingsState::DeletedPopupHandler);
}

void SettingsState::DeleteMultiplayerHandler() {
    _deletingDataType = eSaveDataType::MULTIPLAYER;
    Ask(InAppAccountDeletionDefs::INAPPDELETE_EXPLAINER(), {InAppAccountDeletionDefs::INAPPDELETE_I_UNDERSTAND()},
              &SettingsState::ExplainerAnswer);
}

// The second of three steps: explainer, last question, request to the server. Nothing has been
// deleted up to here, so cancelling only has to reset the type.
void SettingsState::ExplainerAnswer(int buttonIndex) {
    if (buttonIndex != 1) return CancelDeletion();
    Ask(InAppAccountDeletionDefs::INAPPDELETE_ARE_YOU_SURE(), {InAppAccountDeletionDefs::INAPPDELETE_FINAL_ANSWER()},
                &SettingsState::AreYouSureAnswer);
}

// Until the server replies no button does anything.
void SettingsState::AreYouSureAnswer(int buttonIndex) {
    if (buttonIndex != 1) return CancelDeletion();
    // The lambda below takes a copy of this object and does not capture the state itself.
    // ForgetAccount is static for the same reason: it has to work without a SettingsState.
    const Callback<eRequestAccountDeletionError> answered(this, &SettingsState::DeletionReplyHandler);
    App::net->general->InAppDeletionRequestDeletion({App::saveData, [answered](eRequestAccountDeletionError error) {
        if (error == eRequestAccountDeletionError::NONE) ForgetAccount();  // also after the screen was left
        // Comes after ForgetAccount, since DeletionReplyHandler refreshes the delete button from
        // the save data, which must be gone by then.
        answered(error);
    }});
}

void SettingsState::ForgetAccount() {
    // The session has ended with the account: no way leads back into it.
    App::redirectOnMPSessionDisconnect = false;
    // The redirect flag is cleared first, so whatever reacts to this disconnect already finds it
    // false.
    App::net->session->Disconnect(eNetSessionDisconnectType::SAVE_DATA_DELETED);
    App::analytics->ResetUserProperties(eGameMode::MULTIPLAYER);
    App::braze->ResetUserAttributes(eGameMode::MULTIPLAYER);
    App::saveData->Delete(eSaveDataType::MULTIPLAYER);
    App::saveData->Save(eSaveDataType::ALL);
}

void SettingsState::DeletionReplyHandler(eRequestAccountDeletionError error) {
    if (error != eRequestAccountDeletionError::NONE) {
        // The account still exists, and so does its session.
        _deletingDataType = eSaveDataType::NONE;
        // With the type back at NONE this popup is not marked as dangerous, and its answer merely
        // closes it, even in a multiplayer game.
        return Ask(InAppAccountDeletionDefs::INAPPDELETE_DELETION_REQUEST_ERROR(), {},
                   &SettingsState::DeletedPopupHandler);
    }
    Ask(InAppAccountDeletionDefs::INAPPDELETE_ALL_PLAYER_DATA_DELETED(), {}, &SettingsState::DeletedPopupHandler);
    screen()->RefreshDeleteMultiplayer();
}

// Ends both dialogues, whichever button was used. The type is read and cleared in one step, so the
// next dialogue starts clean.
void SettingsState::DeletedPopupHandler(int) {
    const eSaveDataType deleted = std::exchange(_deletingDataType, eSaveDataType::NONE);
    // Only when the running mode has lost its own data must the player leave it. Deleting the
    // campaign during a multiplayer game, for example, just closes the popup and returns to the
    // settings.
    if ((App::currentMode == eGameMode::MULTIPLAYER && deleted == eSaveDataType::MULTIPLAYER) ||
        (App::currentMode == eGameMode::CAMPAIGN && deleted == kCampaign)) {
        App::states->ChangeTo("MainMenuState");
    } else {
        App::states->ClosePopup();
    }
}
