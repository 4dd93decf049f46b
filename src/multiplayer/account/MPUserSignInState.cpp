#include "multiplayer/account/MPUserSignInState.h"

#include "app/App.h"
#include "app/StateController.h"
#include "content/text/MPTextDefs.h"
#include "engine/core/Engine.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "multiplayer/account/MPUserSignInUI.h"
#include "net/NetworkController.h"
#include "net/NetworkPlayerAPI.h"
#include "profile/PlayerDefs.h"
#include "profile/SaveDataController.h"

REGISTER_COMPONENT(MPUserSignInState);

void MPUserSignInState::OnCreate() {
    StateBase::OnCreate();
    _uiResourcePath = "UI/Multiplayer/MPUserSignIn/MPUserSignIn";
}

MPUserSignInUI& MPUserSignInState::screen() const { return dynamic_cast<MPUserSignInUI&>(*ui()); }

// Nobody has done anything wrong then, and a name for it helps nobody.
static bool IsBrokenLine(eNetSessionDisconnectType type) {
    using enum eNetSessionDisconnectType;
    return type == ES_CLOSED || type == ES_ERROR || type == KEEPALIVE_TIMEOUT;
}

void MPUserSignInState::Activate(SceneObject& container, Transition transInInfo) {
    MPEntranceState::Activate(container, std::move(transInInfo));
    const auto type = std::exchange(info().disconnectType, eNetSessionDisconnectType::NONE);
    std::string connectingMsg = MPTextDefs::MP_SIGN_IN_DIALOGUE_CONNECTING().value_or(""), errorMessage;
    _autoConnect = type == eNetSessionDisconnectType::NONE || type == eNetSessionDisconnectType::SERVER_ENDED;
    if (type == eNetSessionDisconnectType::SERVER_ENDED)
        connectingMsg = errorMessage = Format(MPTextDefs::MP_SIGN_IN_KEEPALIVE_TIMEOUT_ERROR(), NameOf(type));
    else if (IsBrokenLine(type)) errorMessage = MPTextDefs::MP_SIGN_IN_KEEPALIVE_TIMEOUT_ERROR().value_or("");
    else if (!_autoConnect) errorMessage = Format(MPTextDefs::MP_SIGN_IN_ERROR(), NameOf(type));
    _isAccountGone = false;
    _triesUntil = type == eNetSessionDisconnectType::SERVER_ENDED ? Engine::Get().clock.realTime + kPatience : 0;
    screen().SetUp(connectingMsg, errorMessage);
    if (_autoConnect) screen().SetStateConnecting();
}

void MPUserSignInState::TransitionInComplete() {
    MPEntranceState::TransitionInComplete();
    if (std::exchange(_autoConnect, false)) UISignInBtnHandler();
}

void MPUserSignInState::AddEvents() {
    MPEntranceState::AddEvents();
    Listen(screen().SignInBtnEvent, &MPUserSignInState::UISignInBtnHandler);
    Listen(screen().BackBtnEvent, &MPUserSignInState::UIBackBtnHandler);
}

void MPUserSignInState::UISignInBtnHandler() {
    if (_isAccountGone) return UIDeleteUserBtnHandler();
    Enter(App::saveData->multiplayer.lastWorldId);
}

void MPUserSignInState::ShowConnecting() { screen().SetStateConnecting(); }

// An account that the server doesn't know will never open the door: the button leads to a new one.
void MPUserSignInState::ShowFailure(eNetSessionConnectError error, const std::string& text) {
    _isAccountGone = error == eNetSessionConnectError::SECRET_INVALID;
    if (_isAccountGone) screen().SetStateUnknown();
    else if (Engine::Get().clock.realTime < _triesUntil) Start(TryAgain());
    else screen().SetErrorMessage(text);
}

Steps MPUserSignInState::TryAgain() {
    co_await RealSeconds(kBetweenTries);
    UISignInBtnHandler();
}

void MPUserSignInState::SignedIn() {
    std::vector<std::string> avatars = App::net->player->data->ownedAvatars;
    if (PlayerDefs::AddAvatarsOwned(avatars)) App::saveData->Save(eSaveDataType::PLAYER);
}

void MPUserSignInState::UIDeleteUserBtnHandler() {
    App::saveData->multiplayer.secretID.reset();
    App::saveData->Save(eSaveDataType::MULTIPLAYER);
    App::states->Replace("MPRegisterUsernameState");
}
