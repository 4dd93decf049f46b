/*
 * Offers the ways into the game and clears the current game mode on arrival. MainMenuUI only
 * raises events for its buttons, and MainMenuState answers them by changing the state, asking a
 * question or signing in. Sign-in can begin in three ways: by itself on the first activation, on
 * request through mainMenuInfo once the transition is over, or by the button.
 */
#include "services/screens/MainMenuState.h"

#include "app/App.h"
#include "app/AudioController.h"
#include "app/GameDefs.h"
#include "app/GenericPopupState.h"
#include "app/SharedStatInfo.h"
#include "app/StateController.h"
#include "content/AudioDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/EnumName.h"
#include "engine/display/Display.h"
#include "engine/templates/ComponentType.h"
#include "net/NetworkDefs.h"
#include "platform/Device.h"
#include "profile/SaveDataController.h"
#include "services/SocialController.h"
#include "services/Telemetry.h"

REGISTER_COMPONENT(MainMenuState);
REGISTER_COMPONENT(MainMenuUI);

void MainMenuState::OnCreate() {
    StateBase::OnCreate();
    _uiResourcePath = "UI/Shared/MainMenu/MainMenu";
}

void MainMenuState::Activate(SceneObject& container, Transition transInInfo) {
    StateBase::Activate(container, std::move(transInInfo));
    // Tried by itself only once, and not at all for a player who declined; the button still works
    // for them.
    if (!_authenticationTried && !App::saveData->settings.googlePlaySignInDeclined) {
        _authenticationTried = true;
        App::social->Authenticate();
    }
    // Moves the mode that was just left into previousMode: coming from CAMPAIGN, previousMode
    // becomes CAMPAIGN and currentMode NONE. Entering the menu with NONE makes both NONE.
    App::previousMode = std::exchange(App::currentMode, eGameMode::NONE);
    GameDefs::LeaveMode();
    App::sound->PlaySoundtrack(AudioDefs::ST_THEME_TUNE, AudioDefs::ST_THEME_TUNE_V);
    Start(ActivateComplete());
}

void MainMenuState::TransitionInComplete() {
    StateBase::TransitionInComplete();
    // The request is cleared as it is read, so that it serves one visit and doesn't come up again
    // at the next.
    if (std::exchange(SharedStatInfo::mainMenuInfo->openGooglePlayAuthentication, false)) App::social->Authenticate();
}

void MainMenuState::AddEvents() {
    auto& menu = dynamic_cast<MainMenuUI&>(*_ui);
    Listen(menu.CampaignEvent, &MainMenuState::CampaignHandler);
    Listen(menu.MultiplayerEvent, &MainMenuState::MultiplayerHandler);
    Listen(menu.SettingsEvent, &MainMenuState::SettingsHandler);
    Listen(menu.GoogleSignInEvent, &MainMenuState::GoogleSignInHandler);
    Listen(App::states->BackButtonEvent, &MainMenuState::BackKeyHandler);
}

eDeepLinkError MainMenuState::IsDeepLinkingSafe() {
    // A link presses the same handlers as the buttons, which change the state, so it has to wait
    // until this one has settled.
    return IsActiveAndNotTransitioning() ? eDeepLinkError::NONE : eDeepLinkError::CURRENT_STATE_IS_TRANSITIONING;
}

void MainMenuState::CampaignHandler() {
    // Logged only while the campaign's tutorial is unfinished, so returning players don't count as
    // new.
    if (!App::saveData->IsCampaignTutorialComplete()) {
        Telemetry::Log("new_user.select_campaign", {{"game_mode", NameOf(eGameMode::CAMPAIGN)},
                                                    {"method", "select_screen"},
                                                    {"world_location", ""}});
    }
    GameDefs::GoToGameMode(eGameMode::CAMPAIGN);
}

void MainMenuState::MultiplayerHandler() {
    if (App::saveData->IsMultiplayerUnlocked()) return GameDefs::GoToGameMode(eGameMode::MULTIPLAYER);
    // A locked mode still has its button; pressing it explains the lock instead of leading on.
    App::states->Get<GenericPopupState>()->Ask(TextDefs::MAIN_MENU_MULTIPLAYER_LOCKED().value_or(""), {}, true, {});
}

void MainMenuState::SettingsHandler() {
    App::states->GoTo("SettingsState");
}

void MainMenuState::GoogleSignInHandler() { App::social->Authenticate(); }

void MainMenuState::BackKeyHandler() {
    // Keeps the key from opening the question during a transition or while the menu takes no
    // input.
    if (!isInputActive || status != eStateStatus::ACTIVE) return;
    App::states->Get<GenericPopupState>()->Ask(TextDefs::QUIT_APP_DESCRIPTION().value_or(""),
                                               {TextDefs::QUIT_APP_BTN().value_or("")}, true,
                                               {this, &MainMenuState::QuitHandler});
}

void MainMenuState::QuitHandler(int buttonIndex) {
    // Index 1 is the one button named in the question; any other answer keeps the game open.
    if (buttonIndex == 1) Display::AskToClose();
}

void MainMenuUI::Describe(ComponentType& type) { type.Handler("OpenSocialPage", &MainMenuUI::OpenSocialPage); }

void MainMenuUI::LateAwake() {
    AddButton("CampaignBtn", CampaignEvent, TextDefs::MAIN_MENU_BTN_CAMPAIGN_TITLE);
    AddButton("MultiplayerBtn", MultiplayerEvent, TextDefs::MAIN_MENU_BTN_MULTIPLAYER_TITLE);
    AddButton("GoogleBtn", GoogleSignInEvent, TextDefs::MAIN_MENU_BTN_SIGN_IN);
    // This button is given no title, unlike the others.
    AddButton("SettingsBtn", SettingsEvent);
    _signInBtn = &Part("GoogleBtn");
    // The planet turns, which one sees by the stars.
    RotateTo(Part("Background/Stars"), {0, 0, 360}, 100).SetEase(Ease::Linear).SetLoops(-1);
    Start(MoveMoon());
    // Without an address there is nothing to open, so the button is hidden.
    Part("SocialBtn1").SetActive(!NetworkDefs::servers.social1.empty());
    Part("SocialBtn2").SetActive(!NetworkDefs::servers.social2.empty());
}

Steps MainMenuUI::MoveMoon() {
    Ref<SceneObject> moon = &Part("Background/MoonPath/Moon");
    // Runs without end: the moon glides to x = -845, rests there for 100 seconds, and is put back
    // at 0 for the next round.
    for (;;) {
        co_await MoveLocalTo(*moon, glm::vec3(-845, 0, 0), 25).Done();
        co_await Seconds(100);
        moon->transform().SetLocalPosition(glm::vec3(0));  // beyond the screen's edge
    }
}

// Asks at every update instead of listening, so the button follows the sign-in whichever way it
// came about.
void MainMenuUI::ManualUpdate(float) { _signInBtn->SetActive(!App::social->IsAuthenticated()); }

void MainMenuUI::OpenSocialPage(int number) {
    // Number 1 opens the first page, every other number the second.
    Device::OpenUrl(number == 1 ? NetworkDefs::servers.social1 : NetworkDefs::servers.social2);
}
