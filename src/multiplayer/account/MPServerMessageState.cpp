#include "multiplayer/account/MPServerMessageState.h"

#include "app/App.h"
#include "app/AssetBundleController.h"
#include "app/AudioController.h"
#include "app/GenericPopupState.h"
#include "app/MPSharedStateInfo.h"
#include "app/SharedStatInfo.h"
#include "app/StateController.h"
#include "content/AudioDefs.h"
#include "content/text/MPTextDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Engine.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "net/NetworkController.h"
#include "profile/SaveDataController.h"
#include "ui/multiplayer/MPNotificaionLayer.h"

REGISTER_COMPONENT(MPServerMessageState);
REGISTER_COMPONENT(MPServerMessageUI);

void MPServerMessageState::OnCreate() {
    StateBase::OnCreate();
    _uiResourcePath = "UI/Multiplayer/MPServerMessage/MPServerMessage";
}

void MPServerMessageState::Activate(SceneObject& container, Transition transInInfo) {
    _isAsked = false;
    MPNotificaionLayer::Instantiate();
    App::net->Start(App::net->FindGameServer());  // the player's own gets ready while the screens change
    App::sound->PlaySoundtrack(AudioDefs::ST_THEME_TUNE, AudioDefs::ST_THEME_TUNE_V);  // until there is a world
    PlainState::Activate(container, std::move(transInInfo));
}

void MPServerMessageState::TransitionInComplete() {
    PlainState::TransitionInComplete();
    // It comes in once more when its popup closes.
    if (MPSharedStateInfo::serverMessage && !std::exchange(_isAsked, true))
        App::net->general->GetServerMessage({this, &MPServerMessageState::MessageHandler});
}

void MPServerMessageState::MessageHandler(std::optional<MPServerMessageData> message, eServerMessageError error) {
    if (!MPSharedStateInfo::serverMessage) return;
    if (!message || !message->IsCurrent(Engine::Get().clock.UtcSeconds())) return LoadNextState();
    if (message->text.empty()) return DisplayErrorAppPopup();
    const auto& lastShown = App::saveData->multiplayer.lastServerMessageId;
    if (!message->showOnce.empty() && message->showOnce == lastShown) return LoadNextState();
    DisplayServerMessagePopup(*message);
}

bool MPServerMessageState::IsDownTimeInFuture() const {
    return _downFrom <= 0 || _downFrom > Engine::Get().clock.UtcSeconds();
}

void MPServerMessageState::DisplayServerMessagePopup(const MPServerMessageData& message) {
    App::saveData->multiplayer.lastServerMessageId = message.showOnce;
    App::saveData->Save(eSaveDataType::MULTIPLAYER);
    _downFrom = static_cast<double>(message.downFrom);
    std::vector<std::string> buttons;
    if (IsDownTimeInFuture()) buttons.push_back(TextDefs::APP_UPDATE_BTN_CONTINUE().value_or(""));
    App::states->Get<GenericPopupState>()->AskAndStay(message.GetText(), buttons, buttons.empty(),
                                                      {this, &MPServerMessageState::DisplayServerMessagePopupHandler});
}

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
    const auto info = std::exchange(MPSharedStateInfo::serverMessage, nullptr);
    App::assetBundle->showingKibboQuiz = false;
    SharedStatInfo::assetBundleInfo =
        std::make_shared<AssetBundleInfo>(AssetBundleInfo{info->nextState, "MainMenuState", true});
    auto out = std::make_shared<FadeTransInfo>();
    out->duration = .1f;
    App::states->Set("AssetBundleState", out, Fade(), false, eStateAction::DEACTIVATE_ALL);
}
