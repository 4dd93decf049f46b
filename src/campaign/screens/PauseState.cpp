#include "campaign/screens/PauseState.h"

#include "app/App.h"
#include "app/AssetBundleController.h"
#include "app/GameDefs.h"
#include "app/GenericPopupState.h"
#include "app/NotificationDefs.h"
#include "app/SharedStatInfo.h"
#include "app/StateController.h"
#include "campaign/screens/PauseUI.h"
#include "content/ItemDefs.h"
#include "content/text/MPArenaModeDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "net/NetworkController.h"
#include "net/NetworkDefs.h"
#include "net/NetworkGeneralAPI.h"
#include "profile/PlayerDefs.h"
#include "profile/SaveDataController.h"
#include "world/WorldScreen.h"

REGISTER_COMPONENT(PauseState);

static void ShowAlert(std::string_view id) { PlayerDefs::DisplayNotification(eNotificationType::ALERT, id); }

static Transition SlideDown() {
    auto slide = std::make_shared<SlideTransInfo>(eDirection::DOWN);
    slide->duration = .3f;
    return slide;
}

void PauseState::OnCreate() {
    StateBase::OnCreate();
    hideStateBellow = false;
    _dontDestroyUI = true;
    _useBackgroundFade = true;
    _backgroundFadeColor = {0, 0, 0, .2f};
    _uiResourcePath = "UI/Campaign/Pause/Pause";
    PreLoadUI();
}

PauseUI* PauseState::pauseUI() const { return dynamic_cast<PauseUI*>(ui()); }

void PauseState::RefreshButtonToggles() {
    if (pauseUI()) pauseUI()->ToggleButtonInteraction();
}

static bool CanHeal() {
    return ItemDefs::ItemsIndividualCount("ItemSerum", eCampaignLocationType::NONE) > 0 &&
           PlayerDefs::GetPartyHPToRegain() > 0;
}

void PauseState::Activate(SceneObject& container, Transition transInInfo) {
    if (PlayerDefs::CurrentAlertNotificationID() == NotificationDefs::kAlertTutorialUseVPadID) {
        ShowAlert(CanHeal() ? NotificationDefs::kAlertTutorialUseItemID : NotificationDefs::kAlertTutorialFindZorvID);
        PlayerDefs::RemoveAllNotificationsFromWaitingList();
    }
    StateBase::Activate(container, std::move(transInInfo));
    if (PlayerDefs::CanShowModeTransferFtue()) {
        SaveDataController::Get().player.hasPlayerCompletedSPModeSwitchFtue = true;
        SaveDataController::Get().Save(eSaveDataType::PLAYER);
    }
    pauseUI()->TryShowFtueTips();
    Start(ActivateComplete());
}

void PauseState::CreateUI(SceneObject& container) {
    StateBase::CreateUI(container);
    if (status == eStateStatus::ACTIVE) pauseUI()->SetUp();
}

void PauseState::Uncache(Transition transInInfo) {
    StateBase::Uncache(std::move(transInInfo));
    if (WorldScreen* world = WorldScreen::Current()) world->ShowWorld(true);
    if (PlayerDefs::CurrentAlertNotificationID() == NotificationDefs::kAlertTutorialUseItemID && !CanHeal()) {
        ShowAlert(NotificationDefs::kAlertTutorialFindZorvID);
        PlayerDefs::RemoveAllNotificationsFromWaitingList();
        pauseUI()->SetNotificationTextForNotificationID(PlayerDefs::CurrentAlertNotificationID());
    }
    // Without this, whoever closed the question about the other mode would be left with that one button.
    pauseUI()->ToggleButtonInteraction();
    pauseUI()->TryShowFtueTips();
}

void PauseState::Deactivate(Transition transOutInfo) {
    StateBase::Deactivate(std::move(transOutInfo));
    if (PlayerDefs::CurrentAlertNotificationID() == NotificationDefs::kAlertTutorialUseItemID) {
        ShowAlert(NotificationDefs::kAlertTutorialFindZorvID);
    }
}

void PauseState::DestroyCache() {
    StateBase::DestroyCache();
    WorldScreen* world = WorldScreen::Current();
    if (world && !_transitionedIntoPopup) world->ShowWorld(false);
}

static bool IsInTournament() { return PlayerDefs::GetCurrentLocation() == eCampaignLocationType::TOURNAMENT_ARENA; }

eDeepLinkError PauseState::IsDeepLinkingSafe() {
    if (IsInTournament()) return eDeepLinkError::CURRENT_STATE_DOESNT_SUPPORT_DEEP_LINKING;  // the shops are closed
    return IsActiveAndNotTransitioning() ? eDeepLinkError::NONE : eDeepLinkError::CURRENT_STATE_IS_TRANSITIONING;
}

void PauseState::AddEvents() {
    if (!pauseUI()) return;
    PauseUI& ui = *pauseUI();
    Listen(ui.ArenaPressedEvent, &PauseState::UIArenaPressedHandler);
    Listen(ui.MultiplayerPressedEvent, &PauseState::UIMultiplayerPressedHandler);
    Listen(ui.SettingsPressedEvent, &PauseState::UISettingsPressedHandler);
    Listen(ui.PartyPressedEvent, &PauseState::UIPartyPressedHandler);
    Listen(ui.BagPressedEvent, &PauseState::UIBagPressedHandler);
    Listen(ui.GachaPressedEvent, &PauseState::UIGachaPressedHandler);
    Listen(ui.SalesmanZorvPressedEvent, &PauseState::UISalesmanZorvPressedHandler);
    Listen(ui.KibbodexPressedEvent, &PauseState::UIKibbodexPressedHandler);
    Listen(ui.QuestPressedEvent, &PauseState::UIQuestPressedHandler);
    Listen(ui.BadgesPressedEvent, &PauseState::UIBadgesPressedHandler);
    Listen(ui.BackPressedEvent, &PauseState::UIBackPressedHandler);
}

// ---- Where the buttons lead

void PauseState::Open(const std::string& state) {
    App::states->OpenAbove(state);
}

void PauseState::UIPartyPressedHandler() {
    SharedStatInfo::partyInfo = std::make_shared<PartyInfo>(
        PlayerDefs::CurrentParty(), &PlayerDefs::CurrentItems(eCampaignLocationType::NONE), nullptr, false);
    Open("PartyState");
}

void PauseState::UIBagPressedHandler() {
    SharedStatInfo::bagInfo = std::make_shared<BagInfo>(BagInfo{PlayerDefs::CurrentParty(),
                                                                &PlayerDefs::CurrentItems(eCampaignLocationType::NONE),
                                                                eBagFromState::WORLD,
                                                                {},
                                                                {}});
    Open("BagState");
}

// Shops are closed while a tournament is on.
bool PauseState::RefuseInTournament() {
    if (!IsInTournament()) return false;
    App::states->Get<GenericPopupState>()->Ask(TextDefs::PAUSE_BTN_PRESSED_IN_TOURNAMENT().value_or(""), {}, true, {});
    return true;
}

void PauseState::UIGachaPressedHandler() {
    if (RefuseInTournament()) return;
    if (PlayerDefs::DefeatedCouncilMembers() > 0) {
        SaveDataController::Get().player.hasPlayerOpenedGatchaMenuFTUE = true;
        SaveDataController::Get().Save(eSaveDataType::PLAYER);
    }
    App::assetBundle->showingKibboQuiz = false;
    pauseUI()->ToggleButtonInteraction();
    SharedStatInfo::assetBundleInfo = std::make_shared<AssetBundleInfo>(AssetBundleInfo{"GachaState", "GachaState"});
    Open("AssetBundleState");
}

void PauseState::UISalesmanZorvPressedHandler() {
    if (!RefuseInTournament()) Open("SalesmanZorvState");
}

void PauseState::UIBackPressedHandler() {
    // The Postwick that was promised lies in the bag, whether the player looks there now or not.
    if (PlayerDefs::IsShowingExitDimensionFtue()) PlayerDefs::SetExitDimensionFtueComplete();
    if (WorldScreen* world = WorldScreen::Current()) {
        world->RefreshPlayerKibboies();
        world->RefreshPlayerAsset();
    }
    App::states->SetBack(SlideDown(), nullptr, eStateAction::DEACTIVATE_CURRENT);
}

// ---- To the other game mode

void PauseState::UIArenaPressedHandler() {
    UIMultiplayerPressedHandler();
    MPArenaModeDefs::isSPtoArenaMode = SaveDataController::Get().IsMultiplayerUnlocked();
}

void PauseState::UIMultiplayerPressedHandler() {
    auto* popup = App::states->Get<GenericPopupState>();
    if (!SaveDataController::Get().IsMultiplayerUnlocked()) {
        return popup->Ask(TextDefs::MAIN_MENU_MULTIPLAYER_LOCKED().value_or(""), {}, true, {});
    }
    popup->AskAndStay(Format(TextDefs::PAUSE_MODE_SWITCH_POPUP_DESCRIPTION(), TextDefs::GAME_MODE_MULTIPLAYER_TITLE()),
                      {TextDefs::MODE_SWITCH_CONFIRM_BTN().value_or("")}, true,
                      {this, &PauseState::MultiplayerPopupHandler});
}

void PauseState::MultiplayerPopupHandler(int buttonIndex) {
    if (buttonIndex != 1) {
        MPArenaModeDefs::isSPtoArenaMode = false;
        return App::states->ClosePopup();
    }
    if (NetworkDefs::servers.content.empty()) return GameDefs::GoToGameMode(eGameMode::MULTIPLAYER);
    App::net->general->GetServerMessage({this, &PauseState::ServerMessageHandler});
}

// Whom nobody can tell whether the servers are up stays in the campaign. What there is to read, the other mode shows.
void PauseState::ServerMessageHandler(std::optional<MPServerMessageData>, eServerMessageError error) {
    if (error == eServerMessageError::NONE) return GameDefs::GoToGameMode(eGameMode::MULTIPLAYER);
    App::states->Get<GenericPopupState>()->AskAndStay(TextDefs::MODE_SWITCH_ERROR_OFFLINE().value_or(""),
                                                      {TextDefs::MODE_SWITCH_RETRY_BTN().value_or("")}, true,
                                                      {this, &PauseState::MultiplayerPopupHandler});
}
