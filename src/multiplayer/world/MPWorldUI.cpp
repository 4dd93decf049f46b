/*
 * Gathers the widgets of an online world's screen, raises their events again as its own and shows
 * or hides them together. LateAwake has to run before AddEvents and SetUp, which use the widgets
 * it finds. Invitations enter through RefreshForBattleInvites and go to the user box, the notice
 * and the bar. A notice appears only while isTweenedIn is true, so TweenInStandard looks again for
 * one that arrived in the meantime. The compass functions set a sign and a target, then share
 * ShowQuestCompass.
 */
#include "multiplayer/world/MPWorldUI.h"

#include "app/App.h"
#include "app/AssetBundleController.h"
#include "app/Sounds.h"
#include "engine/core/Engine.h"
#include "engine/resources/Resources.h"
#include "engine/templates/ComponentType.h"
#include "multiplayer/hints/DimensionsFtue.h"
#include "multiplayer/world/MPWorldController.h"
#include "multiplayer/world/hud/MPChallengeNotificationUI.h"
#include "multiplayer/world/hud/MPLteHUDUI.h"
#include "multiplayer/world/hud/MPMovingKibbosWantedPopup.h"
#include "multiplayer/world/hud/MPRaidEventHudUI.h"
#include "multiplayer/world/hud/MPUserBoxUI.h"
#include "multiplayer/world/hud/MPWorldEmoteBarUI.h"
#include "multiplayer/world/hud/MPWorldHudUI.h"
#include "multiplayer/world/hud/MPWorldTouch.h"
#include "multiplayer/world/hud/ShinyPotionUI.h"
#include "net/NetworkBattleAPI.h"
#include "net/NetworkBattleInviteAPI.h"
#include "net/NetworkController.h"
#include "net/NetworkFriendAPI.h"
#include "net/NetworkMovingKibbosAPI.h"
#include "ui/multiplayer/MPMovingKibbosTimer.h"
#include "world/hud/NavigationUI.h"
#include "world/hud/PromotionHudUI.h"

REGISTER_COMPONENT(MPWorldUI);

void MPWorldUI::LateAwake() {
    WorldScreenUI::LateAwake();
    // The widgets are used without null checks from here on, so each of these names must lead to a
    // part.
    _worldTouch = &Part<MPWorldTouch>("WorldTouch");
    _hud = &Part<MPWorldHudUI>("Hud");
    _raidEventHud = &Part<MPRaidEventHudUI>("RaidEventHud");
    _lteEventHud = &Part<MPLteHUDUI>("LteEventHud");
    _challengeNotification = &Part<MPChallengeNotificationUI>("ChallengeNotification");
    _emoteBar = &Part<MPWorldEmoteBarUI>("EmoteBar");
    _userBox = &Part<MPUserBoxUI>("UserBox");
    _shinyPotionUI = &Part<ShinyPotionUI>("ShinyPotion");
    _navigationCompas = &Part<NavigationUI>("NavigationCompas");
    _promoPack = &Part<PromotionHudUI>("PromoPack");
    _mkTimer = &Part<MPMovingKibbosTimer>("MovingKibbosTimer");
    _mkWantedPopup = &Part<MPMovingKibbosWantedPopup>("MovingKibbosWantedPopup");
}

void MPWorldUI::AddEvents() {
    WorldScreenUI::AddEvents();
    Listen(_worldTouch->TouchDownEvent, &MPWorldUI::TouchHandler);
    Listen(_hud->PauseBtnPressedEvent, &MPWorldUI::PauseHandler);
    Listen(_hud->MapBtnPressedEvent, &MPWorldUI::MapHandler);
    Listen(_hud->EmoteBtnPressedEvent, &MPWorldUI::EmoteBarHandler);
    Listen(_challengeNotification->InviteResponseEvent, &MPWorldUI::InviteResponseHandler);
    Listen(_challengeNotification->InfoEvent, &MPWorldUI::InviteInfoHandler);
    // A notice on show is not replaced by another, so the next waiting invitation gets its turn
    // when this one has gone.
    Listen(_challengeNotification->GoneEvent, &MPWorldUI::ShowNextChallenge);
    Listen(_userBox->StartedEvent, &MPWorldUI::UserBoxStartedHandler);
    Listen(_userBox->FinishedEvent, &MPWorldUI::UserBoxFinishedHandler);
    Listen(_userBox->CloseEvent, &MPWorldUI::UserBoxClosedHandler);
    Listen(_userBox->BattleInviteEvent, &MPWorldUI::UserBoxBattleInviteHandler);
    Listen(_userBox->AddFriendEvent, &MPWorldUI::UserBoxAddFriendHandler);
    Listen(_userBox->AcceptInviteEvent, &MPWorldUI::UserBoxAcceptInviteHandler);
    Listen(_userBox->ReportProfanityEvent, &MPWorldUI::ReportProfanityHandler);
    Listen(_emoteBar->BackBtnPressedEvent, &MPWorldUI::HideEmoteBar);
    Listen(_emoteBar->EmoteBtnPressedEvent, &MPWorldUI::EmoteHandler);
    Listen(_raidEventHud->RaidBossAlertBtnPressedEvent, &MPWorldUI::RaidAlertHandler);
    Listen(_lteEventHud->LTEAlertBtnPressedEvent, &MPWorldUI::LTEAlertHandler);
}

void MPWorldUI::SetUp() {
    _hud->SetUp();
    _raidEventHud->SetUp();
    _lteEventHud->SetUp();
    _shinyPotionUI->Setup();
    // The emote bar and the user box start out of view; they come in only when asked for.
    _emoteBar->SetPositionOut();
    _userBox->SetPositionOut();
    // A refreshed friends list goes straight to the box, which may be showing somebody whose
    // friendship has changed.
    App::net->friends->RefreshDataSuccessEvent.Add(_userBox.get(), &MPUserBoxUI::RefreshFriendship);
}

void MPWorldUI::RefreshFromCache() { _hud->RefreshFromCache(); }
MPPlayerLevelBarUI& MPWorldUI::levelBar() const { return _hud->levelBar(); }

// ---- Coming and going

void MPWorldUI::TweenIn() {
    TweenInStandard();
    _raidEventHud->TweenIn();
    _lteEventHud->TweenIn();
    // Widgets that a particular world has added listen to this event and come in with the rest.
    tweenInExtras();
    _mkTimer->TweenIn();
    // The wanted popup makes way whenever the full set comes in. TweenOut has no counterpart to
    // this and leaves the popup as it is.
    TweenOutMovingKibbosWantedPopup();
}

void MPWorldUI::TweenOut() {
    TweenOutStandard();
    _raidEventHud->TweenOut();
    _lteEventHud->TweenOut();
    tweenOutExtras();
    _mkTimer->TweenOut();
}

void MPWorldUI::TweenInStandard() {
    // Must be true before ShowNextChallenge below, which otherwise shows no notice.
    isTweenedIn = true;
    _worldTouch->object().SetActive(true);
    _input->TweenIn();
    _hud->TweenIn();
    _promoPack->TweenIn();
    ShowNextChallenge();
}

void MPWorldUI::TweenOutStandard() {
    // Lowered before the notice is hidden: its GoneEvent leads to ShowNextChallenge, which would
    // bring in the next notice if this were still true.
    isTweenedIn = false;
    _worldTouch->object().SetActive(false);
    _input->TweenOut();
    _hud->TweenOut();
    _promoPack->TweenOut();
    HideChallengeNotification();
}

void MPWorldUI::SetPromoPackActiveOffscreen() { _promoPack->SetPackActiveOffscreen(); }

void MPWorldUI::ActivateInput(bool isActive) {
    WorldScreenUI::ActivateInput(isActive);
    // Active input alone does not bring the widgets in. With a dialogue running or the user box
    // open, even a call with true sends them out, so they cannot cover either.
    isActive && !IsDialogueActive() && !_userBox->object().isActive() ? TweenIn() : TweenOut();
}

void MPWorldUI::PressButton(Event<>& event) {
    PlayButtonSound();
    // The buttons are reset before the event goes out, because its listener may open another
    // screen at once.
    ResetFaceButtons();
    event();
}

// ---- Feelings

void MPWorldUI::EmoteBarHandler() {
    PlayButtonSound();
    DisplayEmoteBar();
}

void MPWorldUI::EmoteHandler(std::string emoteId) {
    // The id is moved away here, so it must not be read after this line.
    EmoteBarBtnPressedEvent(std::move(emoteId));
    HideEmoteBar();
}

void MPWorldUI::DisplayEmoteBar() {
    // This also lowers isTweenedIn, so no invitation notice comes in while the emote bar is open.
    // HideEmoteBar undoes it.
    TweenOut();
    _emoteBar->TweenIn();
}

void MPWorldUI::HideEmoteBar() {
    _emoteBar->TweenOut();
    TweenIn();
}

// ---- Whom the player looks at

void MPWorldUI::DisplayUserBoxToChallenge(const User& user) {
    // The default state has to come first: the refresh below judges by the box's state and user,
    // and may then turn it into a received invitation.
    _userBox->SetStateDefault(user);
    RefreshUserBoxForBattleInvites(App::net->battleInvite->GetReceivedInvites());  // they may have asked first
}
void MPWorldUI::DisplayUserBoxForInviteResponse(const Invite& invite) { _userBox->SetStateBattleInviteReceived(invite); }
void MPWorldUI::DisplayUserBoxWaiting() { _userBox->SetStateWaiting(); }
bool MPWorldUI::IsUserBoxWaiting() const { return _userBox->state == eUserBoxState::WAITING; }
void MPWorldUI::DisplayUserBoxDeclined() { _userBox->SetStateBattleInviteDeclined(); }
void MPWorldUI::DisplayUserBoxUnanswered() { _userBox->SetStateBattleInviteUnanswered(); }
void MPWorldUI::DisplayUserBoxBusy() { _userBox->SetStateBusy(); }
void MPWorldUI::DisplayUserBoxFailed() { _userBox->SetStateBattleInviteFailed(); }
void MPWorldUI::DisplayUserBoxFriendAdded(eFriendSendRequestError error) {
    _userBox->SetStateAddFriendComplete(error);
    RefreshUserBoxForBattleInvites(App::net->battleInvite->GetReceivedInvites());  // they may have asked meanwhile
}
// The tween runs on the box itself, so this returns before the box is out of view.
void MPWorldUI::CloseUserBox() { _userBox->Start(_userBox->TweenOut()); }

void MPWorldUI::RefreshUserBoxForOpponentStateChanges(const User& user) {
    // The comparison is by pointer: the caller has to pass the very user object that the box
    // holds, not an equal copy.
    if (_userBox->isShowingUser() && _userBox->userData == user) _userBox->RefreshUserStateChanged();
}

void MPWorldUI::RefreshForOpponentsRemoved(const User& user) {
    if (_userBox->isShowingUser() && _userBox->userData == user) _userBox->RefreshUserLeft();
}

// ---- Invitations

void MPWorldUI::RefreshForBattleInvites(const std::vector<Invite>& invites, bool friendInvitePending) {
    RefreshUserBoxForBattleInvites(invites);
    RefreshNotificationForBattleInvites(invites);
    // Whether a friend's invitation is pending matters to the bar only; the box and the notice
    // work from the list.
    _hud->RefreshForBattleInvites(friendInvitePending);
}

static bool IsThere(const MPBattleInviteData& invite, const std::vector<MPBattleInviteData>& invites) {
    // Compared by id, so a fresh copy of the same invitation still counts as the same one.
    return std::ranges::find(invites, invite.id, &MPBattleInviteData::id) != invites.end();
}

void MPWorldUI::RefreshUserBoxForBattleInvites(const std::vector<Invite>& invites) {
    const eUserBoxState state = _userBox->state;
    // Two changes are possible. If the box shows player P, or P's refusal, and the list holds an
    // invitation from P, the box turns to that invitation. If it shows a received invitation whose
    // id has left the list, it falls back to the default view of the sender. Other states, such as
    // WAITING, are left alone.
    if (_userBox->isShowingUser() || state == eUserBoxState::BATTLE_INVITE_DECLINED) {
        if (!_userBox->userData) return;
        // Matched by the sender's net id; if the same player has several invitations, the first in
        // the list is taken.
        const auto own = std::ranges::find(invites, _userBox->userData->netId,
                                           [](const Invite& invite) { return invite.userData->netId; });
        if (own != invites.end()) _userBox->SetStateBattleInviteReceived(*own);
    } else if (state == eUserBoxState::BATTLE_INVITE_RECEIVED && !IsThere(*_userBox->battleInviteData, invites)) {
        // The box gets its own copy of the user pointer, which stays valid even if the box drops
        // the invitation while it changes state.
        _userBox->SetStateDefault(User(_userBox->battleInviteData->userData));
    }
}

// It comes and goes with the other widgets: whoever asks while the player is busy here may still wait for an answer.
void MPWorldUI::RefreshNotificationForBattleInvites(const std::vector<Invite>& invites) {
    if (_challengeNotification->state == eMPChallengeNotificationUIState::IN) {
        // A notice on show stays until its own invitation is gone from the list, whatever else has
        // arrived.
        if (!IsThere(*_challengeNotification->data, invites)) _challengeNotification->TweenOut();
        return;
    }
    // Nothing is lost by leaving here: the invitation stays in the received list, and
    // TweenInStandard looks there again.
    if (!isTweenedIn) return;
    // Only invitations of the PVP type get a notice, and the first in the list goes first. With
    // none of that type the notice stays out.
    const auto challenge = std::ranges::find(invites, NetworkBattleAPI::kBattleTypePVP, &Invite::type);
    if (challenge == invites.end()) return;
    _challengeNotification->SetUp(*challenge);
    _challengeNotification->TweenIn();
}

void MPWorldUI::ShowNextChallenge() {
    // The list is fetched at the moment of showing, not remembered from the last refresh, so an
    // invitation withdrawn since then is not offered.
    RefreshNotificationForBattleInvites(App::net->battleInvite->GetReceivedInvites());
}

void MPWorldUI::HideChallengeNotification() {
    if (_challengeNotification->state == eMPChallengeNotificationUIState::IN) _challengeNotification->TweenOut();
}

// ---- The roaming Kibbo

void MPWorldUI::TweenOutMovingKibbosWantedPopup() { _mkWantedPopup->TweenOut(); }
void MPWorldUI::TweenInMovingKibbosWantedPopup(const MPMovingKibbosData& event) {
    _mkWantedPopup->SetUp(event, App::net->movingKibbos->HasClaimedReward);
    _mkWantedPopup->TweenIn();
}

// ---- Showing newcomers the way

void MPWorldUI::SetUpRaidBossAlertArrow() { _raidEventHud->SetupAlertFtueArrow(); }
void MPWorldUI::DestroyRaidBossAlertArrow() { _raidEventHud->DestroyAlertFtueArrow(); }
void MPWorldUI::SetUpLTEAlertArrow() { _lteEventHud->SetupAlertFtueArrow(); }
void MPWorldUI::DestroyLTEAlertArrow() { _lteEventHud->DestroyAlertFtueArrow(); }

void MPWorldUI::SetCustomQuestCompassByTarget(std::shared_ptr<const Sprite> sprite, const SceneObject* target,
                                              bool isOffsetByOne, bool showPin) {
    // Sets its own sprite, whereas SetQuestCompassByObjectName keeps whichever was set last.
    _navigationCompas->SetInternalSprite(std::move(sprite));
    _navigationCompas->SetTargetByObject(target, isOffsetByOne, showPin);
    ShowQuestCompass();
}

void MPWorldUI::SetQuestCompassByObjectName(const std::string& name, bool isOffsetByOne, bool showPin) {
    const SceneObject* target = Engine::Get().Find(name);
    // If no object has this name, the compass keeps its target and is neither shown nor hidden.
    if (!target) return;
    _navigationCompas->SetTargetByObject(target, isOffsetByOne, showPin);
    ShowQuestCompass();
}

void MPWorldUI::ShowQuestCompass() {
    const auto* world = Engine::Get().Find("WorldController");
    // The player is looked up anew at each showing, since the node may have changed or not be
    // there yet. The compass is then given null.
    MPUserNode* player = world ? world->Get<MPWorldController>()->player() : nullptr;
    _navigationCompas->SetPlayer(player ? &player->object() : nullptr);
    _navigationCompas->SetHidden(false);
    _navigationCompas->TransitionIn();
}

void MPWorldUI::TryShowDimensionsFTUEQuestCompass() {
    const auto lead = [this](const char* name, std::shared_ptr<const Sprite> sign, bool showPin) {
        // The sign is set before the search because a successful search shows the compass at once.
        _navigationCompas->SetInternalSprite(std::move(sign));
        SetQuestCompassByObjectName(name, true, showPin);
    };
    // The guide is checked first, so the portal is pointed out only when the guide is not due.
    // Only the portal gets a pin.
    if (DimensionsFtue::ShouldShowDimensionsZorvInDudadavid())
        lead("MPDimensionsZorv", App::assetBundle->LoadSprite("AvatarZorvDefault", eSpriteAssetType::ICON), false);
    else if (DimensionsFtue::ShouldShowDimensionsFTUEInPortal())
        lead("MPPortal", Resources::GetSprite("UI/InWorldNavigation/PortalSymbol"), true);
}

bool MPWorldUI::IsQuestCompassShown() const { return _navigationCompas->IsShown(); }

void MPWorldUI::HideQuestCompass(bool hidePinAswell) {
    // The compass is hidden in either case; the flag decides whether the pin on the target goes
    // too.
    _navigationCompas->SetHidden(true);
    if (hidePinAswell) _navigationCompas->Destory();
}
