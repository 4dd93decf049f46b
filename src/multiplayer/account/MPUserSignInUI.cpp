/*
 * Switches the sign-in screen between a view with the enter button and one with a turning wheel,
 * and decides what the dialogue says. Both views are set by ShowState, which keeps panels, button
 * and keys in step. SetUp comes before the first SetStateConnecting, since it stores the message
 * that is shown when no reason is given. Presses leave as events.
 */
#include "multiplayer/account/MPUserSignInUI.h"

#include "app/App.h"
#include "app/Spinner.h"
#include "content/multiplayer/MPPlayerAvatarDefs.h"
#include "content/text/MPTextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Label.h"
#include "profile/SaveDataController.h"
#include "ui/AssetIcon.h"
#include "ui/KeyChoices.h"
#include "ui/MenuBase.h"
#include "ui/MenuDialogue.h"

REGISTER_COMPONENT(MPUserSignInUI);

static const std::optional<std::string>& PlayerName() { return App::saveData->multiplayer.username; }

void MPUserSignInUI::LateAwake() {
    _menu = &Part<MenuBase>("MenuBar/MainMenu");
    _dialogue = &Part<MenuDialogue>("MenuBar/Dialogue");
    // Without a saved avatar, the figure stays as the scene has it.
    if (const auto& avatar = App::saveData->multiplayer.playerAvatarID)
        SetChildIcon(*this, "Player", MPPlayerAvatarDefs::AssetID(*avatar), eSpriteAssetType::FRONT_FLIPPED);
}

void MPUserSignInUI::AddEvents() { Listen(_menu->BtnPressedEvent, &MPUserSignInUI::MenuPressedHandler); }

void MPUserSignInUI::SetLabels() {
    Part<Label>("Connecting/Label").SetText(MPTextDefs::MP_SIGN_IN_TITLE_CONNECTING());
    Part<Label>("Default/Label").SetText(Format(MPTextDefs::MP_SIGN_IN_TITLE(), PlayerName()));
    _menu->SetBtnTitle(0, MPTextDefs::MP_SIGN_IN_BTN_ENTER().value_or(""));
    _dialogue->SetText(Format(MPTextDefs::MP_SIGN_IN_DIALOGUE_ENTER(), PlayerName()));
}

void MPUserSignInUI::SetUp(const std::string& connectingMsg, const std::string& errorMessage) {
    _connectingMsg = connectingMsg;
    SetStateDefault();
    // Without an error, the greeting from SetLabels stays.
    if (!errorMessage.empty()) _dialogue->SetText(errorMessage);
}

void MPUserSignInUI::ShowState(bool isConnecting) {
    Part("Default").SetActive(!isConnecting);
    Part("Connecting").SetActive(isConnecting);
    _menu->SetBtnVisible(0, !isConnecting);
    object().Get<KeyChoices>()->SetEnabled(!isConnecting);  // who taps on doesn't turn back by that, but Escape does
}

void MPUserSignInUI::SetStateDefault() { ShowState(false); }

void MPUserSignInUI::SetStateConnecting(const std::string& why) {
    const std::string& text = why.empty() ? _connectingMsg : why;
    // Has to be worked out before ShowState, which makes "Connecting" active. A call without a
    // reason while already connecting leaves the text alone, so a reason given earlier isn't
    // overwritten. A text that already stands there isn't typed out again.
    const bool isNews = (!why.empty() || !Part("Connecting").isActive()) && _dialogue->GetText() != text;
    ShowState(true);
    if (isNews) _dialogue->TweenText(text);
}

// Going back to the default view brings the button back, so that the player can try again.
void MPUserSignInUI::SetErrorMessage(const std::string& text) {
    SetStateDefault();
    _dialogue->TweenText(text);
}

void MPUserSignInUI::SetStateUnknown(const LocalizedText& reason) {
    SetErrorMessage(Format(reason(), PlayerName()));
    // Follows SetErrorMessage, which has made the button visible. SetLabels is what gives it the
    // usual title.
    _menu->SetBtnTitle(0, MPTextDefs::MP_SIGN_IN_BTN_NEW().value_or(""));
}

void MPUserSignInUI::ManualUpdate(float deltaTime) { Spin(Part("Connecting/Wheel"), deltaTime); }

void MPUserSignInUI::MenuPressedHandler(int index) {
    if (index == 0) SignInBtnEvent();
    if (index == 1) BackBtnEvent();
}
