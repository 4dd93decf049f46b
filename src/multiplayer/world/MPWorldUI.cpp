#include "multiplayer/world/MPWorldUI.h"

#include "app/Sounds.h"
#include "engine/templates/ComponentType.h"
#include "multiplayer/world/hud/MPUserBoxUI.h"
#include "multiplayer/world/hud/MPWorldEmoteBarUI.h"
#include "multiplayer/world/hud/MPWorldHudUI.h"
#include "multiplayer/world/hud/MPWorldTouch.h"

REGISTER_COMPONENT(MPWorldUI);

void MPWorldUI::LateAwake() {
    WorldScreenUI::LateAwake();
    _worldTouch = &Part<MPWorldTouch>("WorldTouch");
    _hud = &Part<MPWorldHudUI>("Hud");
    _emoteBar = &Part<MPWorldEmoteBarUI>("EmoteBar");
    _userBox = &Part<MPUserBoxUI>("UserBox");
}

void MPWorldUI::SetWidgetEvents(bool isAdd) {
    isAdd ? WorldScreenUI::AddEvents() : WorldScreenUI::RemoveEvents();
    const auto listen = [this, isAdd](auto& event, auto method) {
        isAdd ? event.Add(this, method) : event.Remove(this, method);
    };
    listen(_worldTouch->TouchDownEvent, &MPWorldUI::TouchHandler);
    listen(_hud->PauseBtnPressedEvent, &MPWorldUI::PauseHandler);
    listen(_hud->MapBtnPressedEvent, &MPWorldUI::MapHandler);
    listen(_hud->EmoteBtnPressedEvent, &MPWorldUI::EmoteBarHandler);
    listen(_emoteBar->EmoteBtnPressedEvent, &MPWorldUI::EmoteHandler);
    listen(_emoteBar->BackBtnPressedEvent, &MPWorldUI::HideEmoteBar);
    listen(_userBox->StartedEvent, &MPWorldUI::UserBoxStartedHandler);
    listen(_userBox->FinishedEvent, &MPWorldUI::UserBoxFinishedHandler);
    listen(_userBox->CloseEvent, &MPWorldUI::UserBoxClosedHandler);
    listen(_userBox->BattleInviteEvent, &MPWorldUI::UserBoxBattleInviteHandler);
    listen(_userBox->AddFriendEvent, &MPWorldUI::UserBoxAddFriendHandler);
    listen(_userBox->ReportProfanityEvent, &MPWorldUI::ReportProfanityHandler);
}

void MPWorldUI::SetUp() {
    _hud->SetUp();
    _emoteBar->SetPositionOut();
    _userBox->SetPositionOut();
}

void MPWorldUI::TweenIn() {
    isTweenedIn = true;
    _worldTouch->object().SetActive(true);
    _input->TweenIn();
    _hud->TweenIn();
}

void MPWorldUI::TweenOut() {
    isTweenedIn = false;
    _worldTouch->object().SetActive(false);
    _input->TweenOut();
    _hud->TweenOut();
}

void MPWorldUI::ActivateInput(bool isActive) {
    WorldScreenUI::ActivateInput(isActive);
    isActive && !IsDialogueActive() && !_userBox->userData ? TweenIn() : TweenOut();
}

void MPWorldUI::PressButton(Event<>& event) {
    PlayButtonSound();
    ResetFaceButtons();
    event();
}

// ---- Feelings

void MPWorldUI::EmoteBarHandler() {
    PlayButtonSound();
    DisplayEmoteBar();
}

void MPWorldUI::EmoteHandler(std::string emoteId) {
    EmoteBarBtnPressedEvent(std::move(emoteId));
    HideEmoteBar();
}

void MPWorldUI::DisplayEmoteBar() {
    TweenOut();
    _emoteBar->TweenIn();
}

void MPWorldUI::HideEmoteBar() {
    _emoteBar->TweenOut();
    TweenIn();
}

// ---- Whom the player looks at

void MPWorldUI::DisplayUserBoxToChallenge(const User& user) { _userBox->SetStateDefault(user); }
void MPWorldUI::CloseUserBox() { _userBox->TweenOut(); }

void MPWorldUI::RefreshUserBoxForOpponentStateChanges(const User& user) {
    if (_userBox && _userBox->userData == user) _userBox->RefreshUserStateChanged();
}

void MPWorldUI::RefreshForOpponentsRemoved(const User& user) {
    if (_userBox && _userBox->userData == user) _userBox->RefreshUserLeft();
}
