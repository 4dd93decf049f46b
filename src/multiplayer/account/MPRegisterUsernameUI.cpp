/*
 * Fills in the name tag and shows one of its three panels at a time: the field for the name, the
 * wheel while connecting, or the login error. LateAwake finds the menu and the dialogue that
 * nearly everything else here uses, so it has to run before the labels are set or a state is
 * chosen. Presses of the menu leave as two events, and whoever listens to them answers by calling
 * one of the SetState methods.
 */
#include "multiplayer/account/MPRegisterUsernameUI.h"

#include "app/App.h"
#include "app/Spinner.h"
#include "content/PlayerAvatarDefs.h"
#include "content/text/MPTextDefs.h"
#include "engine/core/Format.h"
#include "engine/core/Random.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/InputField.h"
#include "profile/PlayerDefs.h"
#include "profile/SaveDataController.h"
#include "ui/AssetIcon.h"
#include "ui/KeyChoices.h"
#include "ui/MenuBase.h"
#include "ui/MenuDialogue.h"

REGISTER_COMPONENT(MPRegisterUsernameUI);

void MPRegisterUsernameUI::LateAwake() {
    _menu = &Part<MenuBase>("MenuBar/MainMenu");
    _dialogue = &Part<MenuDialogue>("MenuBar/Dialogue");
    SetChildIcon(*this, "Player", PlayerAvatarDefs::AssetID(PlayerDefs::AvatarID()), eSpriteAssetType::FRONT_FLIPPED);
}

void MPRegisterUsernameUI::AddEvents() {
    Listen(_menu->BtnPressedEvent, &MPRegisterUsernameUI::MenuPressedHandler);
}

void MPRegisterUsernameUI::SetLabels() {
    Part<Label>("Tag/Title").SetText(MPTextDefs::MP_REGISTER_USERNAME_TITLE());
    // A name in the player's language, and most likely free.
    Part<InputField>("Tag/Default")
        .SetText(Format(MPTextDefs::MP_REGISTER_USERNAME_PROPOSAL(), Random::Int(100, 1000)));
    Part<Label>("Tag/Connecting/Label").SetText(MPTextDefs::MP_REGISTER_USERNAME_CONNECTING());
    _menu->SetBtnTitle(0, MPTextDefs::MP_REGISTER_USERNAME_BTN_NEXT().value_or(""));
    _dialogue->SetText(MPTextDefs::MP_REGISTER_USERNAME_DIAL().value_or(""));
}

// Without a name, the proposal that SetLabels wrote into the field stays there.
void MPRegisterUsernameUI::SetUsername(const std::string& username) {
    if (!username.empty()) Part<InputField>("Tag/Default").SetText(username);
}

// The path must be one of the three in the list: with another one, all panels would be hidden. The
// flag rules the first button and the keys together; the second button stays as it is, so the
// player can still turn back while connecting.
void MPRegisterUsernameUI::SetCurrentStateObject(std::string_view state, bool enableButtons) {
    for (std::string_view each : {"Tag/Default", "Tag/Connecting", "Tag/LoginError"})
        Part(each).SetActive(each == state);
    _menu->SetBtnEnabled(0, enableButtons);
    object().Get<KeyChoices>()->SetEnabled(enableButtons);  // who taps on doesn't turn back by that, but Escape does
}

void MPRegisterUsernameUI::SetStateDefault() { SetCurrentStateObject("Tag/Default", true); }

void MPRegisterUsernameUI::SetStateConnecting(const std::string& why) {
    SetCurrentStateObject("Tag/Connecting", false);
    _dialogue->TweenText(why.empty() ? MPTextDefs::MP_REGISTER_USERNAME_CONNECTING_DIAL().value_or("") : why);
}

void MPRegisterUsernameUI::SetStateLoginError() {
    SetCurrentStateObject("Tag/LoginError", true);
    Part<Label>("Tag/LoginError/Label")
        .SetText(Format(MPTextDefs::MP_REGISTER_USERNAME_LOGIN_ERROR(), App::saveData->multiplayer.username));
    // This replaces the title from SetLabels, because no name has to be sent any more.
    _menu->SetBtnTitle(0, MPTextDefs::MP_SIGN_IN_BTN_ENTER().value_or(""));
}

void MPRegisterUsernameUI::SetErrorMessage(const std::string& text) { _dialogue->TweenText(text); }

void MPRegisterUsernameUI::ManualUpdate(float deltaTime) { Spin(Part("Tag/Connecting/Wheel"), deltaTime); }

// The field is read at the moment of the press and its text goes out unchecked, even if it is
// empty or the login error hides the field. The listener has to judge it.
void MPRegisterUsernameUI::MenuPressedHandler(int index) {
    if (index == 0) RegisterBtnEvent(Part<InputField>("Tag/Default").text());
    if (index == 1) BackBtnEvent();
}
