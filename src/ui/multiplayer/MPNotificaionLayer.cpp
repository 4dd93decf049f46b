/*
 * Keeps small signs for the connection and for a friend's invitation above the online screens.
 * Network events drive the error and waiting signs and the layer's side margin, while OnUpdate
 * looks for an invitation each frame. NetworkIcon holds the common pop-in and shrink-out, in which
 * either animation stops the other.
 */
#include "ui/multiplayer/MPNotificaionLayer.h"

#include "app/App.h"
#include "app/AudioController.h"
#include "app/MPSharedStateInfo.h"
#include "app/MainCanvas.h"
#include "app/StateController.h"
#include "app/UIBase.h"
#include "content/AudioDefs.h"
#include "engine/core/Engine.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Image.h"
#include "net/NetworkBattleInviteAPI.h"
#include "net/NetworkController.h"
#include "net/NetworkHTTP.h"
#include "net/NetworkRoomAPI.h"
#include "ui/Child.h"
#include "ui/multiplayer/FriendInvitation.h"

REGISTER_COMPONENT(NetworkErrorIcon);
REGISTER_COMPONENT(NetworkWaitingIcon);
REGISTER_COMPONENT(NetworkFriendBattleIcon);
REGISTER_COMPONENT(NetworkFriendBattleTag);
REGISTER_COMPONENT(MPNotificaionLayer);

// ---- The signs

void NetworkIcon::OnCreate() {
    object().transform().SetLocalScale(glm::vec3(0));
    if (_fades) object().Get<Image>()->color.a = 0;
    object().SetActive(false);
}

Tween NetworkIcon::Change(float size, Ease ease) {
    // Scale and fade are tweens on two targets, the object and its image, so both have to be
    // killed before new ones start. `size` also serves as the opacity: 1 is solid, 0 clear.
    KillTweens(&object());
    if (_fades) {
        Image& image = *object().Get<Image>();
        KillTweens(&image);
        FadeTo(image, size, _kAnimTime);
    }
    return ScaleTo(object(), size, _kAnimTime).SetEase(ease);
}

void NetworkIcon::Show(bool value) {
    // Acts on a change alone. The layer calls this every frame for the friend signs, and repeated
    // values must not start anything.
    if (std::exchange(_isShown, value) != value) value ? ShowWithAnim() : HideWithAnim();
}

void NetworkIcon::ShowWithAnim() {
    if (_animInCo) return;
    // A shrink left running would switch the object off at its end, in the middle of the new
    // appearance.
    _animOutCo.Stop();
    object().SetActive(true);
    _animInCo = Start(AnimateIn());
}

void NetworkIcon::HideWithAnim() {
    if (_animOutCo || !object().isActiveSelf()) return;
    _animInCo.Stop();
    _animOutCo = Start(AnimateOut());
}

Steps NetworkIcon::AnimateIn() { co_await Change(1, Ease::OutBack).Done(); }

Steps NetworkIcon::AnimateOut() {
    co_await Change(0, Ease::OutBack).Done();
    object().SetActive(false);
}

void NetworkErrorIcon::ShowWithAnim() {
    // Each new error starts the whole show again from nothing, even if the last one is still
    // pulsing.
    StopAllSteps();
    object().SetActive(true);
    Start(AnimateOn());
}

Steps NetworkErrorIcon::AnimateOn() {
    object().transform().SetLocalScale(glm::vec3(0));
    object().Get<Image>()->color.a = 0;
    co_await Change(1, Ease::OutBack).Done();
    // With .2 seconds to appear, three pulses of .4 and .2 to leave, the sign is gone after about
    // 1.6 seconds.
    for (int pulse = 0; pulse < 3; ++pulse) {
        co_await ScaleTo(object(), 1.2f, _kAnimTime).SetEase(Ease::InCirc).Done();
        co_await ScaleTo(object(), 1, _kAnimTime).SetEase(Ease::OutCirc).Done();
    }
    co_await Change(0, Ease::InBack).Done();
    object().SetActive(false);
}

void NetworkWaitingIcon::OnUpdate() {
    Transform& place = object().transform();
    place.SetLocalEuler(place.localEuler() + glm::vec3(0, 0, _waitingRotBy * Engine::Get().clock.delta));
}

void NetworkFriendBattleIcon::Describe(ComponentType& type) {
    type.Handler("PressedHandler", &NetworkFriendBattleIcon::PressedHandler);
}

static bool IsInWorld() {
    const StateBase* screen = App::states->currentState();
    return screen && screen->name() == "MPWorldState";
}

// It shows the invitation itself.
static bool IsFriendListOpen() { return App::states->Get("MPFriendState")->IsActive(); }

void NetworkFriendBattleIcon::PressedHandler() {
    // IsInWorld comes first because it also makes sure that there is a current state to ask about
    // input.
    if (!IsInWorld() || !App::states->currentState()->isInputActive) return;
    MPSharedStateInfo::friendInfo = std::make_shared<MPFriendsInfo>(eStateOrigin::WORLD);
    App::states->currentState()->SetTransitionedIntoPopup();  // the world is heard on, as when the pad leads there
    App::states->OpenAbove("MPFriendState");
}

void NetworkFriendBattleSign::OnUpdate() {
    _swing += Engine::Get().clock.delta * kSwingSpeed;
    // The angle runs between -14 and 14 degrees; at 6 radians a second one full swing takes a
    // little over a second.
    object().Find("Icon")->transform().SetLocalEuler({0, 0, kSwing * std::sin(_swing)});
}

// ---- The layer

void MPNotificaionLayer::Instantiate() {
    if (_instance) return;
    _instance = UI::Instantiate("UI/Multiplayer/MPNotifications/Notifications", &App::states->mainCanvas().object())
                    ->Get<MPNotificaionLayer>();
}

SceneObject* MPNotificaionLayer::FriendBattleButton() {
    SceneObject* button = _instance ? &_instance->_netFriendBattleIcon->object() : nullptr;
    // The icon stays active until its shrink has ended, so it can still be returned for .2 seconds
    // after the invitation is gone.
    return button && button->isActive() ? button : nullptr;
}

void MPNotificaionLayer::OnCreate() {
    _netErrorIcon = object().GetInChildren<NetworkErrorIcon>(true);
    _netWaitingIcon = object().GetInChildren<NetworkWaitingIcon>(true);
    _netFriendBattleIcon = object().GetInChildren<NetworkFriendBattleIcon>(true);
    _friendBattleTag = object().GetInChildren<NetworkFriendBattleTag>(true);
    App::net->http->RequestErrorEvent.Add(this, &MPNotificaionLayer::HTTPRequestErrorHandler);
    App::net->http->RequestDelayedStateChangedEvent.Add(this, &MPNotificaionLayer::RequestDelayedStateChangedHandler);
    NetworkRoomAPI& room = *App::net->room;
    for (auto* event : {&room.RaidBossAddedEvent, &room.RaidBossStateChangedEvent, &room.RaidBossRemovedEvent})
        event->Add(this, &MPNotificaionLayer::NetRaidEventHandler);
}

void MPNotificaionLayer::OnUpdate() {
    // The mode is checked each frame, and nothing further may run once the layer has been told to
    // go.
    if (App::currentMode != eGameMode::MULTIPLAYER) return object().Destroy();
    object().SetSiblingIndex(-1);  // above every screen that has opened since
    const MPBattleInviteData* invite = App::net->battleInvite->GetFriendInvite();
    const bool wasWaiting = std::exchange(_isFriendWaiting, invite != nullptr);
    // Sounds when an invitation appears where there was none. One that directly replaces another
    // changes the words but makes no sound.
    if (_isFriendWaiting && !wasWaiting) App::sound->PlaySFX(AudioDefs::SFX_NOTIFICATION);
    // The words are written when the id differs from the last one told, and before the icon is
    // shown, so it doesn't come up with old words.
    if (invite && std::exchange(_toldInvite, invite->id) != invite->id)
        SetChildText(*_netFriendBattleIcon, "Words/Label", FriendInvitationText(*invite));
    _netFriendBattleIcon->Show(_isFriendWaiting && IsInWorld());
    // The icon and the tag exclude each other: the world gets the icon, other screens the tag, and
    // an open friend list neither.
    _friendBattleTag->Show(_isFriendWaiting && !IsInWorld() && !IsFriendListOpen());
}

void MPNotificaionLayer::RequestDelayedStateChangedHandler(bool isDelayed) { _netWaitingIcon->Show(isDelayed); }

void MPNotificaionLayer::NetRaidEventHandler(const std::shared_ptr<MPRaidBossData>&) {
    const auto& bosses = App::net->room->raidBosses;
    // The three raid events share this handler, which looks at the list and not at the message.
    // The first boss decides: with none, or one at its reward, the margin goes back to 0.
    const bool isShown = !bosses.empty() && bosses.front()->bossState != eRaidBossState::REWARD;
    object().transform().SetAnchoredPosition({isShown ? _leftMarginForRaidBattle : 0, 0});
}
