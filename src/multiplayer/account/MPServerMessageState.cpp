/*
 * Starts the connection to the game server, asks for its message, and then goes either to the next
 * state by way of AssetBundleState or back to the main menu. MPSharedStateInfo::serverMessage has
 * to be set before the state comes in: it names the next state, and as long as it is there, the
 * visit is still going on. Both ways out clear it, and so an answer that comes late does nothing.
 * The screen class below only shows the player's figure and a turning wheel meanwhile.
 */
#include "multiplayer/account/MPServerMessageState.h"

#include "app/App.h"
#include "app/AssetBundleController.h"
#include "app/AudioController.h"
#include "app/GenericPopupState.h"
#include "app/MPSharedStateInfo.h"
#include "app/SharedStatInfo.h"
#include "app/Spinner.h"
#include "app/StateController.h"
#include "content/AudioDefs.h"
#include "content/PlayerAvatarDefs.h"
#include "content/multiplayer/MPPlayerAvatarDefs.h"
#include "content/text/MPTextDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Engine.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Label.h"
#include "net/NetworkController.h"
#include "profile/PlayerDefs.h"
#include "profile/SaveDataController.h"
#include "ui/AssetIcon.h"
#include "ui/MenuDialogue.h"
#include "ui/multiplayer/MPNotificaionLayer.h"

REGISTER_COMPONENT(MPServerMessageState);
REGISTER_COMPONENT(MPServerMessageUI);

void MPServerMessageState::OnCreate() {
    StateBase::OnCreate();
    _uiResourcePath = "UI/Multiplayer/MPServerMessage/MPServerMessage";
}

void MPServerMessageState::Activate(SceneObject& container, Transition transInInfo) {
    // Each new visit may ask once; coming back from a popup doesn't pass through here.
    _isAsked = false;
    MPNotificaionLayer::Instantiate();
    App::net->Start(App::net->FindGameServer());  // the player's own gets ready while the screens change
    PlayerAvatarDefs::SetUp();
    MPPlayerAvatarDefs::SetUp();
    App::sound->PlaySoundtrack(AudioDefs::ST_THEME_TUNE, AudioDefs::ST_THEME_TUNE_V);  // until there is a world
    PlainState::Activate(container, std::move(transInInfo));
}

// The exchange sets the flag and returns its former value, so the first time asks and later ones
// don't. Without serverMessage the flag isn't touched at all.
void MPServerMessageState::TransitionInComplete() {
    PlainState::TransitionInComplete();
    // It comes in once more when its popup closes.
    if (MPSharedStateInfo::serverMessage && !std::exchange(_isAsked, true))
        App::net->general->GetServerMessage({this, &MPServerMessageState::MessageHandler});
}

void MPServerMessageState::MessageHandler(std::optional<MPServerMessageData> message, eServerMessageError error) {
    // LoadNextState needs this info, and it is gone if the state was left before the answer came.
    if (!MPSharedStateInfo::serverMessage) return;
    // Having no message, for whatever reason, doesn't keep the player out. Only a current message
    // with an empty text counts as a failure.
    if (!message || !message->IsCurrent(Engine::Get().clock.UtcSeconds())) return LoadNextState();
    if (message->text.empty()) return DisplayErrorAppPopup();
    const auto& lastShown = App::saveData->multiplayer.lastServerMessageId;
    // An empty showOnce means that the message is shown each time. With "7" saved, another "7" is
    // skipped and an "8" is shown.
    if (!message->showOnce.empty() && message->showOnce == lastShown) return LoadNextState();
    DisplayServerMessagePopup(*message);
}

// Zero or less means that no closing is planned. With _downFrom at 1000, this is true at 999 and
// false from 1000 on.
bool MPServerMessageState::IsDownTimeInFuture() const {
    return _downFrom <= 0 || _downFrom > Engine::Get().clock.UtcSeconds();
}

void MPServerMessageState::DisplayServerMessagePopup(const MPServerMessageData& message) {
    // Saved before the player answers, so that leaving the game with the popup open counts as
    // having seen it.
    App::saveData->multiplayer.lastServerMessageId = message.showOnce;
    App::saveData->Save(eSaveDataType::MULTIPLAYER);
    _downFrom = static_cast<double>(message.downFrom);
    std::vector<std::string> buttons;
    // Only while the server is open is there a button to go on.
    if (IsDownTimeInFuture()) buttons.push_back(TextDefs::APP_UPDATE_BTN_CONTINUE().value_or(""));
    App::states->Get<GenericPopupState>()->AskAndStay(message.GetText(), buttons, buttons.empty(),
                                                      {this, &MPServerMessageState::DisplayServerMessagePopupHandler});
}

// The clock is read again, because the server may close while the popup is open: with _downFrom at
// 1000, a popup from 990 that is answered at 1005 leads to the main menu. The index doesn't
// matter, as there is one button at most.
void MPServerMessageState::DisplayServerMessagePopupHandler(int) {
    IsDownTimeInFuture() ? LoadNextState() : GoToMainMenu();
}

void MPServerMessageState::DisplayErrorAppPopup() {
    App::states->Get<GenericPopupState>()->AskAndStay(Format(MPTextDefs::MP_SIGN_IN_ERROR(), "FAILED"), {}, true,
                                                      {this, &MPServerMessageState::GoToMainMenu});
}

void MPServerMessageState::GoToMainMenu(int) {
    MPSharedStateInfo::serverMessage.reset();
    App::states->ChangeTo("MainMenuState");
}

void MPServerMessageState::LoadNextState() {
    // Taken out and used at once, so this may only be called while the info is set. MessageHandler
    // checks that before any path leads here.
    const auto info = std::exchange(MPSharedStateInfo::serverMessage, nullptr);
    App::assetBundle->showingKibboQuiz = false;
    SharedStatInfo::assetBundleInfo =
        std::make_shared<AssetBundleInfo>(AssetBundleInfo{info->nextState, "MainMenuState", true});
    // While a popup is open, it is the current state and the one to be popped and deactivated.
    // Without one, this state itself is current and goes to the cache.
    const bool isPopupOpen = App::states->currentState() != this;
    App::states->Set("AssetBundleState", isPopupOpen ? Pop() : nullptr, nullptr, false,
                     isPopupOpen ? eStateAction::DEACTIVATE_CURRENT : eStateAction::ADD_CURRENT_TO_CACHE);
}

void MPServerMessageUI::LateAwake() {
    const auto& online = App::saveData->multiplayer.playerAvatarID;
    SetChildIcon(*this, "Player", online ? MPPlayerAvatarDefs::AssetID(*online) : PlayerDefs::AssetID(),
                 eSpriteAssetType::FRONT_FLIPPED);
    // Has to follow SetChildIcon, since it looks at the sprite set there: without a figure there
    // is no shadow.
    Part("Shadow").SetActive(Part<Image>("Player").sprite != nullptr);
}

void MPServerMessageUI::SetLabels() {
    Part<Label>("Connecting/Label").SetText(MPTextDefs::MP_SIGN_IN_TITLE_CONNECTING());
    Part<MenuDialogue>("Dialogue").SetText(MPTextDefs::MP_SIGN_IN_DIALOGUE_CONNECTING().value_or(""));
}

void MPServerMessageUI::OnUpdate() { Spin(Part("Connecting/Wheel"), Engine::Get().clock.delta); }
