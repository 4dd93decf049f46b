/*
 * Fills the bar from the network data and turns presses of its three buttons into its own events.
 * SetUp uses what OnCreate has found, so it must come after it, and it leaves the bar out of view
 * and without input until a slide in has finished. The pause button shakes according to battle
 * invitations and friend requests, and is refreshed whenever the friends' data arrive.
 */
#include "multiplayer/world/hud/MPWorldHudUI.h"

#include "app/App.h"
#include "engine/core/SceneObject.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Label.h"
#include "net/NetworkBattleInviteAPI.h"
#include "net/NetworkController.h"
#include "net/NetworkFriendAPI.h"
#include "net/NetworkPlayerAPI.h"
#include "ui/multiplayer/MPPlayerLevelBarUI.h"

REGISTER_COMPONENT(MPWorldHudUI);

void MPWorldHudUI::OnCreate() {
    _canvasGroup = object().Get<CanvasGroup>();
    _pauseBtn = object().Find("Pause")->Get<WorldHudBtn>();
    _mapBtn = object().Find("Map")->Get<WorldHudBtn>();
    _emoteBtn = object().Find("Emote")->Get<WorldHudBtn>();
    _playerLevelBar = object().Find("LevelBar")->Get<MPPlayerLevelBarUI>();
}

void MPWorldHudUI::SetUp() {
    for (const auto& button : {_pauseBtn, _mapBtn, _emoteBtn}) button->SetUp();
    _playerLevelBar->SetUp();
    object().transform().SetAnchoredPosition({0, _kOutPositionY});
    _canvasGroup->interactable = false;
    object().Find("LevelBar/Username")->Get<Label>()->SetText(App::net->player->data->username);
    // Needed once by hand, as the event below tells only of later refreshes.
    RefreshFriends();
    App::net->friends->RefreshDataSuccessEvent.Add(this, &MPWorldHudUI::RefreshFriends);
    _pauseBtn->PressedEvent.Add(this, &MPWorldHudUI::PausePressed);
    _mapBtn->PressedEvent.Add(this, &MPWorldHudUI::MapPressed);
    _emoteBtn->PressedEvent.Add(this, &MPWorldHudUI::EmotePressed);
}

void MPWorldHudUI::RefreshFriends() { RefreshForBattleInvites(App::net->battleInvite->friendInvitePending); }

void MPWorldHudUI::RefreshForBattleInvites(bool friendInvitePending) {
    // Either reason is enough: with no invitation pending, one open friend request still keeps it
    // shaking.
    _pauseBtn->TweenShake(friendInvitePending || !App::net->friends->friendRequests.empty());
}

void MPWorldHudUI::RefreshFromCache() { _playerLevelBar->RefreshAllValues(); }

Steps MPWorldHudUI::Slide(float y, bool isIn) {
    StopOtherSteps();
    _canvasGroup->interactable = false;
    KillTweens(&object());
    co_await MoveAnchoredTo(object(), {0, y}, _kInOutDuration).SetEase(Ease::Linear).Done();
    _canvasGroup->interactable = isIn;
}
