/*
 * Shows one battle invitation at a time, with a countdown and buttons to accept, decline or look
 * at the sender. SetUp fills the hidden box, TweenIn brings it up with a sound, and a press passes
 * the invitation to a listener without closing anything. Closing takes a call to TweenOut, which
 * drops the invitation at once, while GoneEvent follows when the box has left the screen.
 */
#include "multiplayer/world/hud/MPChallengeNotificationUI.h"

#include <cmath>

#include "app/App.h"
#include "app/AssetBundleController.h"
#include "app/AudioController.h"
#include "app/Sounds.h"
#include "content/AudioDefs.h"
#include "content/text/MPTextDefs.h"
#include "engine/core/Engine.h"
#include "engine/core/Format.h"
#include "engine/core/Tween.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Button.h"
#include "ui/Child.h"

REGISTER_COMPONENT(MPChallengeNotificationUI);

void MPChallengeNotificationUI::Describe(ComponentType& type) {
    type.Handler("AcceptPressedHandler", &MPChallengeNotificationUI::AcceptPressedHandler);
    type.Handler("DeclinePressedHandler", &MPChallengeNotificationUI::DeclinePressedHandler);
    type.Handler("InfoPressedHandler", &MPChallengeNotificationUI::InfoPressedHandler);
}

void MPChallengeNotificationUI::OnCreate() {
    _infoBtn = object().Find("InfoBtn")->Get<Button>();
    _acceptBtn = object().Find("AcceptBtn")->Get<Button>();
    _declineBtn = object().Find("DeclineBtn")->Get<Button>();
    // Read before SetPositionOut moves the object, or the place to return to would be lost.
    _startingPositionY = object().transform().anchoredPosition().y;
    SetPositionOut();
}

void MPChallengeNotificationUI::SetPositionOut() {
    KillTweens(&object());
    object().transform().SetAnchoredPosition({0, _kOutPositionY});
    for (const auto& button : {_infoBtn, _acceptBtn, _declineBtn}) button->SetInteractable(false);
    data.reset();
    state = eMPChallengeNotificationUIState::OUT;
    object().SetActive(false);
}

void MPChallengeNotificationUI::SetUp(const MPBattleInviteData& inviteData) {
    // This also clears data, so the new invitation can be stored only afterwards.
    SetPositionOut();
    data = inviteData;
    SetChildText(*this, "InfoBtn/UsernameLabel", inviteData.userData->username);
    object().Find("InfoBtn/AvatarIcon")->Get<Image>()->SetSprite(
        App::assetBundle->LoadSprite(inviteData.userData->assetId, eSpriteAssetType::ICON));
}

void MPChallengeNotificationUI::OnUpdate() {
    if (!data) return;
    data->ManualUpdateExpiration(Engine::Get().clock.delta);
    // Rounded up, so 4.2 seconds left read as 5, and 0 does not appear while time remains.
    const auto seconds = static_cast<std::int64_t>(std::ceil(data->expirationCountdown));
    SetChildText(*this, "InfoBtn/DialogueLabel", Format(MPTextDefs::MP_BATTLE_INVITE_NOTIFICAION_DIAL(), seconds));
}

template <class Tell>
void MPChallengeNotificationUI::Press(Tell tell) {
    if (!data) return;
    PlayButtonSound();
    // Listeners get a copy, because one that calls TweenOut resets data while the invitation is
    // still in use.
    tell(MPBattleInviteData(*data));
}

void MPChallengeNotificationUI::TweenIn() {
    state = eMPChallengeNotificationUIState::IN;
    object().SetActive(true);
    App::sound->PlaySFX(AudioDefs::SFX_NOTIFICATION);
    Start(Slide(_startingPositionY, true));
}

void MPChallengeNotificationUI::TweenOut() {
    // With data gone, OnUpdate stops counting and presses do nothing while the box slides away.
    data.reset();
    state = eMPChallengeNotificationUIState::OUT;
    Start(Slide(_kOutPositionY, false));
}

Steps MPChallengeNotificationUI::Slide(float y, bool isIn) {
    StopOtherSteps();
    for (const auto& button : {_infoBtn, _acceptBtn, _declineBtn}) button->SetInteractable(false);
    KillTweens(&object());
    co_await MoveAnchoredTo(object(), {0, y}, _kInOutDuration).SetEase(Ease::Linear).Done();
    for (const auto& button : {_infoBtn, _acceptBtn, _declineBtn}) button->SetInteractable(isIn);
    object().SetActive(isIn);
    // Comes last, so that a listener who shows the next invitation right here is not undone by the
    // SetActive above.
    if (!isIn) GoneEvent();
}
