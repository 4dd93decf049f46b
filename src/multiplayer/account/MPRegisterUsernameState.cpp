/*
 * Lets a new player choose a name, registers it and then goes on to sign in. A press checks the
 * name, Knock repeats Register while the server is silent, and RegisterHandler either continues
 * with ConnectToSession or explains the refusal. The name lives in
 * MPSharedStateInfo::registrationInfo from Activate until registration succeeds. After that
 * _isRegistered changes what the button and a failure mean.
 */
#include "multiplayer/account/MPRegisterUsernameState.h"

#include "app/App.h"
#include "content/text/MPTextDefs.h"
#include "engine/core/Format.h"
#include "engine/core/Utf8.h"
#include "engine/templates/ComponentType.h"
#include "multiplayer/account/MPRegisterUsernameUI.h"
#include "multiplayer/account/ServerTrouble.h"
#include "multiplayer/hints/MPTutorialPopupState.h"
#include "app/StateController.h"
#include "net/NetworkController.h"
#include "net/NetworkPlayerAPI.h"
#include "net/wire/Username.h"
#include "profile/PlayerDefs.h"
#include "services/SocialController.h"

REGISTER_COMPONENT(MPRegisterUsernameState);

void MPRegisterUsernameState::OnCreate() {
    StateBase::OnCreate();
    _uiResourcePath = "UI/Multiplayer/MPRegisterUsername/MPRegisterUsername";
}

MPRegisterUsernameUI& MPRegisterUsernameState::screen() const { return dynamic_cast<MPRegisterUsernameUI&>(*ui()); }

void MPRegisterUsernameState::Activate(SceneObject& container, Transition transInInfo) {
    // A name left from an earlier visit is kept. Otherwise the social name is suggested without
    // the characters that aren't allowed, so it may be empty or too short; that is checked only
    // when the button is pressed.
    if (!MPSharedStateInfo::registrationInfo) {
        std::string name = App::social->localUser().value_or("");
        std::erase_if(name, [](char c) { return !Username::IsAllowed(c); });
        MPSharedStateInfo::registrationInfo = std::make_shared<MPRegistrationInfo>(name);
    }
    _tutorialShown = _isRegistered = false;
    MPEntranceState::Activate(container, std::move(transInInfo));
    screen().SetUsername(MPSharedStateInfo::registrationInfo->username);
    screen().SetStateDefault();
}

void MPRegisterUsernameState::TransitionInComplete() {
    MPEntranceState::TransitionInComplete();
    const std::string tip = MPTextDefs::MP_REGISTER_USERNAME_TIP().value_or("");
    // The flag is set only if there is a tip to show, and then the tip comes once for each
    // activation.
    if (!tip.empty() && !std::exchange(_tutorialShown, true)) App::states->Get<MPTutorialPopupState>()->Show(tip);
}

void MPRegisterUsernameState::AddEvents() {
    MPEntranceState::AddEvents();
    Listen(screen().RegisterBtnEvent, &MPRegisterUsernameState::UIRegisterBtnHandler);
    Listen(screen().BackBtnEvent, &MPRegisterUsernameState::UIBackBtnHandler);
}

void MPRegisterUsernameState::UIRegisterBtnHandler(const std::string& username) {
    // The account exists already and only signing in failed. Going on would use registrationInfo,
    // which RegisterHandler has reset to null.
    if (_isRegistered) return ConnectToSession();
    // Stored before the check, so a refused name is kept as well. Register reads it from here at
    // each knock.
    MPSharedStateInfo::registrationInfo->username = username;
    if (ValidateUsername(username)) Knock([this] { Register(); });
}

bool MPRegisterUsernameState::ValidateUsername(const std::string& username) {
    // Counts characters, not bytes: an "é" takes two bytes in UTF-8 but counts once. If length and
    // characters are both wrong, the player reads about the length.
    const bool isLongEnough = CountCharacters(username) >= std::ptrdiff_t(Username::kShortest);
    if (isLongEnough && std::ranges::all_of(username, Username::IsAllowed)) return true;
    Explain(isLongEnough ? MPTextDefs::MP_REGISTER_USERNAME_INVALID_CHAR
                         : MPTextDefs::MP_REGISTER_USERNAME_INVALID_LENGTH);
    return false;
}

void MPRegisterUsernameState::Register() {
    App::net->player->Register(MPSharedStateInfo::registrationInfo->username, PlayerDefs::AvatarID(),
                               {this, &MPRegisterUsernameState::RegisterHandler});
}

void MPRegisterUsernameState::RegisterHandler(eRegisterFailedError error) {
    // An answer that comes after the player left or was told of a failure changes nothing.
    if (!isEntering()) return;
    if (error == eRegisterFailedError::NONE) {
        // Set before signing in, so that a failure there offers another try at the door instead of
        // a second registration.
        _isRegistered = true;
        MPSharedStateInfo::registrationInfo.reset();
        return ConnectToSession();
    }
    // Only silence is worth another knock; a refusal would be the same next time, and the player
    // has to act.
    if (error == eRegisterFailedError::NO_RESPONSE && ServerTrouble::MayPass())
        return KnockAgain({}, ServerTrouble::InWords());
    static const std::pair<eRegisterFailedError, LocalizedText> kTexts[] = {
        {eRegisterFailedError::USERNAME_CHARACTERS, MPTextDefs::MP_REGISTER_USERNAME_INVALID_CHAR},
        {eRegisterFailedError::USERNAME_LENGTH, MPTextDefs::MP_REGISTER_USERNAME_INVALID_LENGTH},
        {eRegisterFailedError::USERNAME_DUPLICATE, MPTextDefs::MP_REGISTER_USERNAME_INVALID_TAKEN},
        {eRegisterFailedError::USERNAME_PROFANITY, MPTextDefs::MP_REGISTER_USERNAME_INVALID_PROFANITY},
        {eRegisterFailedError::CLIENT_VERSION_UNSUPPORTED, MPTextDefs::MP_REGISTER_VERSION},
    };
    // Looks the error up by the first half of each pair. What isn't listed gets the words about
    // the server's trouble or, without any, a general text with the error's name.
    const auto text = std::ranges::find(kTexts, error, &std::pair<eRegisterFailedError, LocalizedText>::first);
    const std::string why = ServerTrouble::InWords();
    screen().SetStateDefault();
    if (text != std::end(kTexts)) Explain(text->second);
    else screen().SetErrorMessage(why.empty() ? Format(MPTextDefs::MP_REGISTER_FAIL(), NameOf(error)) : why);
}

void MPRegisterUsernameState::Explain(const LocalizedText& refusal) {
    // Each refusal gets both limits, the shortest as {0} and the longest as {1}, whether it speaks
    // of length or not.
    screen().SetErrorMessage(Format(refusal(), Username::kShortest, Username::kLongest));
}

void MPRegisterUsernameState::ShowConnecting(const std::string& why) { screen().SetStateConnecting(why); }

// Once the account is there, the button tries the door again.
void MPRegisterUsernameState::ShowFailure(eNetSessionConnectError, const std::string& text) {
    // With an account the screen offers to sign in again, without one it returns to entering a
    // name.
    if (_isRegistered) screen().SetStateLoginError();
    else screen().SetStateDefault();
    screen().SetErrorMessage(text);
}
