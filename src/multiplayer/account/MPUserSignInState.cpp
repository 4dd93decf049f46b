/*
 * Signs in a player who has an account, and tries other ways if the secret is missing or refused:
 * unlocking it, getting a new key, then turning to the other keys that are saved.
 * UISignInBtnHandler is the centre. The button, the automatic attempt after the transition and
 * each fallback that succeeds all go through it, and it decides anew from the current state what
 * to do. Activate resets what the attempts remember.
 */
#include "multiplayer/account/MPUserSignInState.h"

#include "app/App.h"
#include "app/StateController.h"
#include "content/text/MPTextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "multiplayer/account/MPUserSignInUI.h"
#include "net/NetworkController.h"
#include "net/NetworkPlayerAPI.h"
#include "profile/SaveDataController.h"

REGISTER_COMPONENT(MPUserSignInState);

void MPUserSignInState::OnCreate() {
    StateBase::OnCreate();
    _uiResourcePath = "UI/Multiplayer/MPUserSignIn/MPUserSignIn";
}

MPUserSignInUI& MPUserSignInState::screen() const { return dynamic_cast<MPUserSignInUI&>(*ui()); }

static LocalizedText Explanation(eNetSessionDisconnectType type) {
    switch (type) {
        case eNetSessionDisconnectType::TAKEN_OVER: return MPTextDefs::MP_SIGN_IN_TAKEN_OVER;
        case eNetSessionDisconnectType::SERVER_ENDED: return MPTextDefs::MP_SIGN_IN_KEEPALIVE_TIMEOUT_ERROR;
        default: return MPTextDefs::MP_SIGN_IN_ERROR;
    }
}

void MPUserSignInState::Activate(SceneObject& container, Transition transInInfo) {
    MPEntranceState::Activate(container, std::move(transInInfo));
    // Read and cleared in one step, so the reason is told once and the next entrance is an
    // ordinary one.
    const auto type = std::exchange(info().disconnectType, eNetSessionDisconnectType::NONE);
    std::string connectingMsg = MPTextDefs::MP_SIGN_IN_DIALOGUE_CONNECTING().value_or(""), errorMessage;
    // After any other type, such as TAKEN_OVER, the player has to press the button before the game
    // connects again.
    _autoConnect = type == eNetSessionDisconnectType::NONE || type == eNetSessionDisconnectType::SERVER_ENDED;
    if (type != eNetSessionDisconnectType::NONE) errorMessage = Format(Explanation(type)(), NameOf(type));
    if (type == eNetSessionDisconnectType::SERVER_ENDED) connectingMsg = errorMessage;
    if (_autoConnect) errorMessage = connectingMsg;  // there is no time to read a greeting
    _isAccountGone = false;
    _keysTried = 0;
    // SetUp switches to the default view, so the connecting view has to be chosen after it.
    screen().SetUp(connectingMsg, errorMessage);
    if (_autoConnect) screen().SetStateConnecting();
}

void MPUserSignInState::TransitionInComplete() {
    MPEntranceState::TransitionInComplete();
    // Cleared while it is read: if the state comes in again without a new Activate, it doesn't
    // connect by itself.
    if (std::exchange(_autoConnect, false)) UISignInBtnHandler();
}

void MPUserSignInState::AddEvents() {
    MPEntranceState::AddEvents();
    Listen(screen().SignInBtnEvent, &MPUserSignInState::UISignInBtnHandler);
    Listen(screen().BackBtnEvent, &MPUserSignInState::UIBackBtnHandler);
}

void MPUserSignInState::UISignInBtnHandler() {
    // Comes first, because a player whose account is gone may still count as registered here, and
    // would only be refused again.
    if (_isAccountGone) return App::states->Replace("MPRegisterUsernameState");
    if (App::net->player->IsRegistered()) return Enter(App::saveData->multiplayer.lastWorldId);
    ShowConnecting("");
    Start(UnlockAccount());
}

Steps MPUserSignInState::UnlockAccount() {
    co_await App::saveData->UnlockSecret();
    // The handler now finds the player registered and enters, so this doesn't run in a circle.
    if (App::net->player->IsRegistered()) co_return UISignInBtnHandler();
    co_await RenewKey(MPTextDefs::MP_SIGN_IN_KEY_GONE);
}

Steps MPUserSignInState::RenewKey(LocalizedText ifGone) {
    // A new key is asked for only before the first turn of the keys. If it has to wait, or the
    // secret is still locked, the method ends without counting, and the next press begins here
    // again.
    if (_keysTried == 0) {
        Reply<eNewKey> key;
        co_await App::net->RenewKey(key);
        if (*key == eNewKey::MADE) co_return UISignInBtnHandler();
        const auto& name = App::saveData->multiplayer.username;
        if (*key == eNewKey::LATER)
            co_return screen().SetErrorMessage(Format(MPTextDefs::MP_SIGN_IN_KEY_LATER(), name));
        if (App::saveData->IsSecretLocked())
            co_return screen().SetErrorMessage(Format(MPTextDefs::MP_SIGN_IN_KEY_LOCKED(), name));
    }
    // A server that was put back to an older day, and is up to date again, knows a former one.
    App::saveData->TurnKeys();
    // With three keys, the first two refusals each lead to another attempt and the third gives up.
    // With a single key, the first refusal does.
    if (++_keysTried < App::saveData->keyCount()) co_return UISignInBtnHandler();
    _keysTried = 0;
    _isAccountGone = true;
    screen().SetStateUnknown(ifGone);
}

void MPUserSignInState::ShowConnecting(const std::string& why) { screen().SetStateConnecting(why); }

// An account that the server doesn't know will never open the door: the button leads to a new one.
void MPUserSignInState::ShowFailure(eNetSessionConnectError error, const std::string& text) {
    // Only a refused secret touches the keys. After any other error they stay as they are, and the
    // player can press again.
    if (error == eNetSessionConnectError::SECRET_INVALID) Start(RenewKey(MPTextDefs::MP_SIGN_IN_UNKNOWN));
    else screen().SetErrorMessage(text);
}
