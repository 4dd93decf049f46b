/*
 * Drives the pause menu: it listens to the buttons of PauseUI, fills in the shared info that some
 * of the next screens need, and opens them above this one. Which buttons are awake is worked out
 * by PauseUI, and TryShowFtueTips has to follow that, as it uses the result. The way to
 * multiplayer runs through a popup and, if servers are listed, a request to them; a failed request
 * leads back to the same popup handler.
 */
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

void PauseState::OnCreate() {
    PauseStateBase::OnCreate();
    _uiResourcePath = "UI/Campaign/Pause/Pause";
    PreLoadUI();
}

// A reference cast throws std::bad_cast on a UI of another type, and ui() is dereferenced, so call
// this only while the UI exists.
PauseUI& PauseState::menu() const { return dynamic_cast<PauseUI&>(*ui()); }

void PauseState::RefreshButtonToggles() { menu().ToggleButtonInteraction(); }

// Both are needed: with three serums and a party in full health the answer is still no.
static bool CanHeal() {
    return ItemDefs::ItemsIndividualCount("ItemSerum", eCampaignLocationType::NONE) > 0 &&
           PlayerDefs::GetPartyHPToRegain() > 0;
}

void PauseState::Activate(SceneObject& container, Transition transInInfo) {
    // Reaching this menu ends the hint about the pad, and CanHeal picks the one that follows. This
    // stands before SetUp, which reads the current alert for the line at the top.
    if (PlayerDefs::CurrentAlertNotificationID() == NotificationDefs::kAlertTutorialUseVPadID) {
        ShowAlert(CanHeal() ? NotificationDefs::kAlertTutorialUseItemID : NotificationDefs::kAlertTutorialFindZorvID);
        PlayerDefs::RemoveAllNotificationsFromWaitingList();
    }
    PauseStateBase::Activate(container, std::move(transInInfo));
    menu().SetUp();
    // SetUp has already asked this and PauseUI keeps the answer, so marking the hint as done here
    // does not take the arrow from this visit.
    if (PlayerDefs::CanShowModeTransferFtue()) {
        SaveDataController::Get().player.hasPlayerCompletedSPModeSwitchFtue = true;
        SaveDataController::Get().Save(eSaveDataType::PLAYER);
    }
    menu().TryShowFtueTips();
}

void PauseState::Uncache(Transition transInInfo) {
    PauseStateBase::Uncache(std::move(transInInfo));
    // On the screen above, the player may have used the last serum or healed everybody. The hint
    // to use an item then leads nowhere and gives way, and the line at the top has to be set again
    // because SetUp does not run here.
    if (PlayerDefs::CurrentAlertNotificationID() == NotificationDefs::kAlertTutorialUseItemID && !CanHeal()) {
        ShowAlert(NotificationDefs::kAlertTutorialFindZorvID);
        PlayerDefs::RemoveAllNotificationsFromWaitingList();
        menu().SetNotificationTextForNotificationID(PlayerDefs::CurrentAlertNotificationID());
    }
    // Without this, whoever closed the question about the other mode would be left with that one button.
    menu().ToggleButtonInteraction();
    menu().TryShowFtueTips();
}

void PauseState::Deactivate(Transition transOutInfo) {
    PauseStateBase::Deactivate(std::move(transOutInfo));
    // Unlike Uncache this does not ask CanHeal: on leaving the menu the hint moves on either way.
    if (PlayerDefs::CurrentAlertNotificationID() == NotificationDefs::kAlertTutorialUseItemID) {
        ShowAlert(NotificationDefs::kAlertTutorialFindZorvID);
    }
}

static bool IsInTournament() { return PlayerDefs::GetCurrentLocation() == eCampaignLocationType::TOURNAMENT_ARENA; }

eDeepLinkError PauseState::IsDeepLinkingSafe() {
    if (IsInTournament()) return eDeepLinkError::CURRENT_STATE_DOESNT_SUPPORT_DEEP_LINKING;  // the shops are closed
    return PauseStateBase::IsDeepLinkingSafe();
}

void PauseState::AddEvents() {
    PauseStateBase::AddEvents();
    PauseUI& ui = menu();
    Listen(ui.ArenaPressedEvent, &PauseState::UIArenaPressedHandler);
    Listen(ui.MultiplayerPressedEvent, &PauseState::UIMultiplayerPressedHandler);
    Listen(ui.QuestPressedEvent, &PauseState::UIQuestPressedHandler);
    Listen(ui.BadgesPressedEvent, &PauseState::UIBadgesPressedHandler);
}

// ---- Where the buttons lead

void PauseState::UIKibbodexPressedHandler() { App::states->OpenAbove("KibbodexState"); }
void PauseState::UIQuestPressedHandler() { App::states->OpenAbove("QuestBookState"); }
void PauseState::UIBadgesPressedHandler() { App::states->OpenAbove("BadgeCollectionState"); }

void PauseState::UIPartyPressedHandler() {
    // The info must be in place before the state opens. It holds the items by pointer, so that
    // list has to outlive it.
    SharedStatInfo::partyInfo = std::make_shared<PartyInfo>(
        PlayerDefs::CurrentParty(), &PlayerDefs::CurrentItems(eCampaignLocationType::NONE), nullptr, false);
    App::states->OpenAbove("PartyState");
}

void PauseState::UIBagPressedHandler() {
    SharedStatInfo::bagInfo = std::make_shared<BagInfo>(BagInfo{PlayerDefs::CurrentParty(),
                                                                &PlayerDefs::CurrentItems(eCampaignLocationType::NONE),
                                                                eBagFromState::WORLD,
                                                                {},
                                                                {}});
    App::states->OpenAbove("BagState");
}

// Shops are closed while a tournament is on.
bool PauseState::RefuseInTournament() {
    // True means that the popup is up and the caller has to stop.
    if (!IsInTournament()) return false;
    App::states->Get<GenericPopupState>()->Ask(TextDefs::PAUSE_BTN_PRESSED_IN_TOURNAMENT().value_or(""), {}, true, {});
    return true;
}

void PauseState::UIGachaPressedHandler() {
    if (RefuseInTournament()) return;
    // The gacha hint in PauseUI asks for the same thing. A visit before the first council member
    // is beaten is not recorded, so the hint can still come later.
    if (PlayerDefs::DefeatedCouncilMembers() > 0) {
        SaveDataController::Get().player.hasPlayerOpenedGatchaMenuFTUE = true;
        SaveDataController::Get().Save(eSaveDataType::PLAYER);
    }
    App::assetBundle->showingKibboQuiz = false;
    // Comes after the flag is set, so that the gacha hint no longer keeps the other buttons
    // asleep.
    menu().ToggleButtonInteraction();
    SharedStatInfo::assetBundleInfo = std::make_shared<AssetBundleInfo>(AssetBundleInfo{"GachaState", "GachaState"});
    App::states->OpenAbove("AssetBundleState");
}

void PauseState::UISalesmanZorvPressedHandler() {
    if (!RefuseInTournament()) App::states->OpenAbove("SalesmanZorvState");
}

void PauseState::UIBackPressedHandler() {
    // The Postwick that was promised lies in the bag, whether the player looks there now or not.
    if (PlayerDefs::IsShowingExitDimensionFtue()) PlayerDefs::SetExitDimensionFtueComplete();
    if (WorldScreen* world = WorldScreen::Current()) {
        world->RefreshPlayerKibboies();
        world->RefreshPlayerAsset();
    }
    PauseStateBase::UIBackPressedHandler();
}

// ---- To the other game mode

void PauseState::UIArenaPressedHandler() {
    UIMultiplayerPressedHandler();
    // While multiplayer is locked the popup is a mere notice, so the flag ends up false. Otherwise
    // it stays true unless the player declines.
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

// Serves the first question and the retry alike. The popup has one button of its own, with the
// number 1, so any other index counts as a no. A yes changes the mode straight away if no servers
// are listed, and otherwise waits for ServerMessageHandler.
void PauseState::MultiplayerPopupHandler(int buttonIndex) {
    if (buttonIndex != 1) {
        // Takes back what UIArenaPressedHandler set, so that a later switch to plain multiplayer
        // does not count as one to the arena.
        MPArenaModeDefs::isSPtoArenaMode = false;
        return App::states->ClosePopup();
    }
    if (NetworkDefs::servers.content.empty()) return GameDefs::GoToGameMode(eGameMode::MULTIPLAYER);
    App::net->general->GetServerMessage({this, &PauseState::ServerMessageHandler});
}

// Whom nobody can tell whether the servers are up stays in the campaign. What there is to read, the other mode shows.
void PauseState::ServerMessageHandler(std::optional<MPServerMessageData>, eServerMessageError error) {
    if (error == eServerMessageError::NONE) return GameDefs::GoToGameMode(eGameMode::MULTIPLAYER);
    // Retry arrives in MultiplayerPopupHandler as 1 and sends a new request, so this can go round
    // until the servers answer or the player declines.
    App::states->Get<GenericPopupState>()->AskAndStay(TextDefs::MODE_SWITCH_ERROR_OFFLINE().value_or(""),
                                                      {TextDefs::MODE_SWITCH_RETRY_BTN().value_or("")}, true,
                                                      {this, &PauseState::MultiplayerPopupHandler});
}
