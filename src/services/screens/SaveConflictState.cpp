/*
 * Runs the sign-in and the loading of the save as one chain of events, and ends by setting
 * AssetBundleState with the screen that should follow. SignIn ends in InitSaveContainer, which is
 * answered by a list of conflicting saves or by completion. In a conflict the player picks a save
 * and confirms it, and the save controller is asked to resolve with it. The listeners of AddEvents
 * must be in place before SignIn starts.
 */
#include "services/screens/SaveConflictState.h"

#include "app/App.h"
#include "app/FernwickUtils.h"
#include "app/GameDefs.h"
#include "app/GenericPopupState.h"
#include "app/LoadingScreen.h"
#include "app/SharedStatInfo.h"
#include "app/StateController.h"
#include "content/text/TextDefs.h"
#include "engine/core/Engine.h"
#include "engine/templates/ComponentType.h"
#include "net/NetworkController.h"
#include "net/NetworkGeneralAPI.h"
#include "profile/SaveDataController.h"
#include "services/SocialController.h"
#include "services/screens/LanguageState.h"
#include "services/screens/SaveConflictUI.h"

REGISTER_COMPONENT(SaveConflictState);

void SaveConflictState::OnCreate() {
    PlainState::OnCreate();
    _uiResourcePath = "UI/Shared/SaveConflict/SaveConflict";
}

SaveConflictUI* SaveConflictState::screen() const { return dynamic_cast<SaveConflictUI*>(_ui.get()); }

void SaveConflictState::AddEvents() {
    Listen(screen()->SaveSelectedEvent, &SaveConflictState::SaveSelectedHandler);
    Listen(App::social->AuthenticateEvent, &SaveConflictState::AuthenticateHandler);
    Listen(App::saveData->SaveContainerConflictEvent, &SaveConflictState::ConflictHandler);
    Listen(App::saveData->InitSaveContainerCompleteEvent, &SaveConflictState::InitSaveContainerCompleteHandler);
}

// Most often all is settled before anybody could read what it waits for: then it only stays dark between two screens.
Steps SaveConflictState::ActivateComplete() {
    co_await NextFrame();
    // Started on its own, so the wait below holds back only the rest of the activation, not the
    // sign-in.
    Start(SignIn());
    co_await RealSeconds(LoadingScreen::kMoment);
    co_await PlainState::ActivateComplete();
}

Steps SaveConflictState::SignIn() {
    if (!App::social->IsAuthenticated() && !App::saveData->settings.googlePlaySignInDeclined) {
        // Cleared before the call, since an answer that came during it would otherwise be wiped
        // out and the full ten seconds waited.
        _isSignInDone = false;
        App::social->Authenticate();
        const double latest = Engine::Get().clock.realTime + kLongestSignIn;
        // The handler ignores whether the sign-in succeeded: a refusal ends the wait as well.
        co_await Until([this, latest] { return _isSignInDone || Engine::Get().clock.realTime > latest; });
    }
    // Reached on every path: signed in already, declined, answered or timed out.
    App::saveData->InitSaveContainer();
}

void SaveConflictState::ConflictHandler(const ContainerList& containers) { screen()->SetContainers(containers); }

void SaveConflictState::SaveSelectedHandler(ContainerRef container) {
    // Kept here because ConfirmHandler later learns only which button was pressed.
    _selectedSaveContainer = std::move(container);
    App::states->Get<GenericPopupState>()->Ask(TextDefs::SAVE_SELECT_CONFIRM().value_or(""),
                                               {TextDefs::SAVE_SELECT_CONFIRM_YES_BTN().value_or("")}, true,
                                               {this, &SaveConflictState::ConfirmHandler});
    App::states->Get<GenericPopupState>()->MarkDangerous(1);
}

void SaveConflictState::ConfirmHandler(int buttonIndex) {
    // Index 0 is the way out of the question: nothing is resolved, and the list loses its
    // selection so that the player can choose again.
    if (buttonIndex == 0) return screen()->Unselect();
    screen()->ShowLoading(true);
    App::saveData->TryResolveConflicWithContainer(_selectedSaveContainer);
}

// The order matters: language comes first, so that the terms can be read in it, and LanguageState
// checks the terms again itself. After both, a player without multiplayer skips the main menu and
// lands in the campaign.
std::string SaveConflictState::NextState() {
    if (LocalizationDefs::IsManualLanguageSelectRequired()) {
        App::states->Get<LanguageState>()->isFromSettings = false;
        return "LanguageState";
    }
    if (FernwickUtils::ShouldShowTerms()) return "TermsOfServiceState";
    return App::saveData->IsMultiplayerUnlocked() ? "MainMenuState" : GameDefs::GetCurrentCampaignState();
}

void SaveConflictState::InitSaveContainerCompleteHandler() {
    if (FernwickUtils::FixupCCPASaveDataPostReset()) App::net->general->IsConsentRequired(eConsentCheckType::CCPA);
    LocalizationDefs::RefreshLanguageAssets();
    // NextState is asked only now, when the save is loaded, because its answer depends on what the
    // save holds.
    SharedStatInfo::assetBundleInfo = std::make_shared<AssetBundleInfo>(AssetBundleInfo{NextState(), "SplashState"});
    App::states->Set("AssetBundleState", nullptr, nullptr, false, eStateAction::DEACTIVATE_ALL);
}
