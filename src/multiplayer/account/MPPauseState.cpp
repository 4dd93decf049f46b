/*
 * Runs the pause menu over an online world: button events open other states, and network events
 * keep the badges up to date. Activate resets the widgets and then calls Refresh, which shows what
 * is already known and asks the server for the rest. The answers arrive at the handlers that
 * AddEvents binds. What a state to be opened needs is put into MPSharedStateInfo before the call
 * that opens it.
 */
#include "multiplayer/account/MPPauseState.h"

#include "app/App.h"
#include "app/GenericPopupState.h"
#include "app/MPSharedStateInfo.h"
#include "app/StateController.h"
#include "content/MPOpponentKibboData.h"
#include "content/Surroundings.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "multiplayer/account/MPPauseUI.h"
#include "multiplayer/hints/ArenaFtue.h"
#include "net/NetworkBattleInviteAPI.h"
#include "net/NetworkController.h"
#include "net/NetworkFriendAPI.h"
#include "net/NetworkPlayerAPI.h"
#include "profile/SaveDataController.h"

REGISTER_COMPONENT(MPPauseState);

void MPPauseState::OnCreate() {
    PauseStateBase::OnCreate();
    // The path must be set before PreLoadUI, which loads by it.
    _uiResourcePath = "UI/Multiplayer/MPPause/MPPause";
    PreLoadUI();
}

// Needs a loaded UI; one of another type makes the cast throw.
MPPauseUI& MPPauseState::menu() const { return dynamic_cast<MPPauseUI&>(*ui()); }

void MPPauseState::Activate(SceneObject& container, Transition transInInfo) {
    // Only noted here; the arrow waits until the menu has come in.
    _isArenaHintDue = ArenaFtue::CanDisplay(eArenaModeFTUE::KIBBO_PAD);
    PauseStateBase::Activate(container, std::move(transInInfo));
    menu().SetUp();
    Refresh();
}

void MPPauseState::TransitionInComplete() {
    // UIBagPressedHandler notes whether the potion was active when the bag opened. False then and
    // active now means it was drunk in between, so the menu closes. The exchange puts the flag
    // back to true, its starting value, so this happens once for each visit to the bag.
    PauseStateBase::TransitionInComplete();
    // Who has just drunk the potion hears in the world what it does.
    if (!std::exchange(_hadShinyPotion, true) && MPOpponentKibboData::isShinyPotionActive) {
        return void(Delay(.5f, [this] {
            // Within the half second the player may have opened something else or begun to leave;
            // then the menu isn't closed.
            if (App::states->currentState() == this && IsActiveAndNotTransitioning()) Leave(eDirection::UP);
        }));
    }
    // The arrow appears once for each activation that found the hint due, the explanation only
    // once in a process, since its flag is static.
    if (!std::exchange(_isArenaHintDue, false)) return;
    menu().ShowArenaArrow(true);
    if (std::exchange(_isArenaExplained, true)) return;
    ArenaFtue::Display(eArenaModeFTUE::KIBBO_PAD);
}

void MPPauseState::Uncache(Transition transInInfo) {
    // Unlike Activate this doesn't call SetUp, so the old challenge count and the arrow stay until
    // something changes them.
    PauseStateBase::Uncache(std::move(transInInfo));
    Refresh();
}

// What may have changed since the menu was last in front.
void MPPauseState::Refresh() {
    // The friend badges show the stored values at once. The two requests at the end come back
    // through FriendsHandler and GetChallengeHandler.
    menu().SetFriendsFlash(App::net->battleInvite->friendInvitePending);
    FriendsHandler();
    App::net->friends->RefreshData();
    App::net->player->GetChallenges();
}

void MPPauseState::InviteQueueChangeHandler(const std::vector<MPBattleInviteData>&, bool friendInvitePending) {
    menu().SetFriendsFlash(friendInvitePending);
}

void MPPauseState::FriendsHandler() {
    menu().SetFriendRequestCount(static_cast<int>(App::net->friends->friendRequests.size()));
}

void MPPauseState::GetChallengeHandler(eGetChallengesError error) {
    // After a failed request the last count stays.
    if (error != eGetChallengesError::NONE) return;
    const auto& seen = App::saveData->multiplayer.seenChallenges;
    const double now = Surroundings::Get().ServerTime();
    // A claimable challenge counts even if it was seen, a new one only if it isn't cooling down.
    // Of one seen and claimable, one new, and one new but cooling down and not claimable, the
    // badge shows 2.
    menu().SetChallengeCount(static_cast<int>(
        std::ranges::count_if(App::net->player->data->challenges, [&](const MPChallengeData& challenge) {
            const auto known = seen.find(challenge.id);
            // An id that is missing from the seen ones and an id stored there with false both
            // count as new.
            const bool isNew = known == seen.end() || !known->second;
            return challenge.IsClaimable(now) || (isNew && !challenge.IsCoolingDown(now));
        })));
}

void MPPauseState::AddEvents() {
    PauseStateBase::AddEvents();
    MPPauseUI& ui = menu();
    Listen(ui.ArenaModePressedEvent, &MPPauseState::UIArenaModePressedHandler);
    Listen(ui.SinglePlayerPressedEvent, &MPPauseState::UISinglePlayerPressedHandler);
    Listen(ui.FriendsPressedEvent, &MPPauseState::UIFriendsPressedHandler);
    Listen(ui.ChallengePressedEvent, &MPPauseState::UIChallengePressedHandler);
    Listen(App::net->battleInvite->InviteQueueChangeEvent, &MPPauseState::InviteQueueChangeHandler);
    Listen(App::net->friends->RefreshDataSuccessEvent, &MPPauseState::FriendsHandler);
    Listen(App::net->player->GetChallengeEvent, &MPPauseState::GetChallengeHandler);
}

// ---- Where the buttons lead

void MPPauseState::UIArenaModePressedHandler() {
    MPSharedStateInfo::arenaInfo = std::make_shared<MPArenaInfo>(eAmplitudeArenaModeOpenSource::KIBBO_PAD);
    App::states->OpenAbove("MPArenaModeInfoState");
    menu().ShowArenaArrow(false);
    // The visit completes the hint. Once it can't be displayed any more, nothing is left to store,
    // and the save is spared.
    if (!ArenaFtue::CanDisplay(eArenaModeFTUE::KIBBO_PAD)) return;
    App::saveData->multiplayer.hasCompletedKibboPadFtue = true;
    App::saveData->Save(eSaveDataType::MULTIPLAYER);
}

void MPPauseState::UIGachaPressedHandler() { App::states->OpenAbove("MPGachaState"); }
void MPPauseState::UISalesmanZorvPressedHandler() { App::states->OpenAbove("MPSalesmanZorvState"); }
void MPPauseState::UIChallengePressedHandler() { App::states->GoTo("MPChallengeState"); }

void MPPauseState::UIPartyPressedHandler() {
    MPSharedStateInfo::partyInfo = std::make_shared<MPPartyInfo>(eStateOrigin::WORLD);
    App::states->OpenAbove("MPPartyState");
}

void MPPauseState::UIBagPressedHandler() {
    // Has to be read before the bag opens, since TransitionInComplete compares it with the state
    // afterwards.
    _hadShinyPotion = MPOpponentKibboData::isShinyPotionActive;
    MPSharedStateInfo::bagInfo = std::make_shared<MPBagInfo>(eStateOrigin::WORLD);
    MPSharedStateInfo::bagInfo->items = App::net->player->data->items;
    App::states->OpenAbove("MPBagState");
}

void MPPauseState::UIKibbodexPressedHandler() {
    MPSharedStateInfo::kibbodexInfo = std::make_shared<MPKibbodexInfo>(eStateOrigin::WORLD);
    App::states->OpenAbove("MPKibbodexState");
}

void MPPauseState::UIFriendsPressedHandler() {
    MPSharedStateInfo::friendInfo = std::make_shared<MPFriendsInfo>(eStateOrigin::WORLD);
    App::states->OpenAbove("MPFriendState");
}

// ---- To the campaign

void MPPauseState::UISinglePlayerPressedHandler() {
    App::states->Get<GenericPopupState>()->AskAndStay(
        Format(TextDefs::PAUSE_MODE_SWITCH_POPUP_DESCRIPTION(), TextDefs::GAME_MODE_CAMPAIGN_TITLE()),
        {TextDefs::MODE_SWITCH_CONFIRM_BTN().value_or("")}, true, {this, &MPPauseState::SinglePlayerPopupHandler});
}

// The end of the session leads to the campaign.
void MPPauseState::SinglePlayerPopupHandler(int buttonIndex) {
    // Button 1 confirms. AskAndStay leaves the popup open, so any other answer has to close it
    // here.
    if (buttonIndex == 1) App::net->session->Disconnect(eNetSessionDisconnectType::USER_SWITCH_MODE);
    else App::states->ClosePopup();
}
