#include "multiplayer/account/MPEntranceState.h"

#include "app/App.h"
#include "app/GameDefs.h"
#include "app/StateController.h"
#include "content/multiplayer/MPBattleTurnOpponentData.h"
#include "content/text/MPTextDefs.h"
#include "engine/core/Format.h"
#include "net/NetworkController.h"
#include "net/NetworkPlayerAPI.h"
#include "net/NetworkRoomAPI.h"
#include "profile/SaveDataController.h"

void MPEntranceState::AddEvents() {
    Listen(App::states->BackButtonEvent, &MPEntranceState::BackKeyHandler);
    Listen(App::net->session->DisconnectedEvent, &MPEntranceState::DisconnectedHandler);
}

void MPEntranceState::BackKeyHandler() {
    const SceneObject* connecting = ui()->object().FindDeep("Connecting");  // whoever only travels on has none
    if (connecting && connecting->isActive() && isInputActive && App::states->currentState() == this) Leave();
}

MPEntranceInfo& MPEntranceState::info() {
    auto& info = MPSharedStateInfo::entranceInfo;
    if (!info) info = std::make_shared<MPEntranceInfo>();
    return *info;
}

void MPEntranceState::Enter(const std::string& worldId) {
    _worldId = worldId;
    _isEntering = true;
    ShowConnecting();
    const SaveDataController& saved = *App::saveData;
    App::net->session->Connect(saved.multiplayer.secretID.value_or(""), saved.settings.clientUserId,
                               {this, &MPEntranceState::ConnectHandler});
}

void MPEntranceState::ConnectHandler(eNetSessionConnectError error) {
    if (!_isEntering) return;
    if (error == eNetSessionConnectError::GET_PLAYER_DATA_ERROR)
        return Fail(error, MPTextDefs::MP_REGISTER_GET_PLAYER_ERROR().value_or(""));
    if (error != eNetSessionConnectError::NONE)
        return Fail(error, Format(MPTextDefs::MP_REGISTER_CONNECT_ERROR(), NameOf(error)));
    Join(_worldId);
}

void MPEntranceState::Join(const std::string& worldId) {
    _isEntering = true;
    ShowConnecting();
    App::net->room->Join(worldId, {this, &MPEntranceState::JoinHandler});
}

void MPEntranceState::JoinHandler(eJoinError error, std::string worldId) {
    if (!_isEntering) return;
    if (error != eJoinError::NONE)
        return Fail({}, Format(MPTextDefs::MP_REGISTER_JOIN_ROOM_ERROR(), NameOf(error)));
    _isEntering = false;
    App::net->player->data->placementData.walkIn = true;
    App::redirectOnMPSessionDisconnect = true;
    MPSharedStateInfo::worldInfo = std::make_shared<MPWorldInfo>();
    MPSharedStateInfo::worldInfo->worldId = std::move(worldId);
    App::states->ChangeTo(PrepareLessons() ? "MPLearnAttacksState" : "MPWorldState");
}

// The game may have ended while a Kibbo waited to learn something.
bool MPEntranceState::PrepareLessons() {
    const auto lessons = Json::TryParse(App::saveData->multiplayer.attacksToLearn.value_or(""));
    if (!lessons) return false;
    auto& info = MPSharedStateInfo::learnAttacksInfo = std::make_shared<MPLearnAttacksInfo>(eStateOrigin::NONE);
    info->backgroundId = MPSharedStateInfo::worldInfo->worldId;
    info->attacksToLearnData = std::make_shared<MPAttacksToLearnData>(*lessons);
    return true;
}

void MPEntranceState::DisconnectedHandler(eNetSessionDisconnectType type) {
    // Signing in ends an older session first, and from the world's door on the app leads back here.
    if (type == eNetSessionDisconnectType::PRE_CONNECT || App::redirectOnMPSessionDisconnect) return;
    Fail({}, Format(MPTextDefs::MP_REGISTER_CONNECT_ERROR(), NameOf(type)));
}

void MPEntranceState::Fail(eNetSessionConnectError error, const std::string& text) {
    _isEntering = false;
    ShowFailure(error, text);
}

void MPEntranceState::Leave() {
    const bool toCampaign = info().returnToSinglePlayer;
    RemoveEvents();  // the end of the session is no news to somebody who leaves
    App::net->session->Disconnect(eNetSessionDisconnectType::USER_QUIT);
    if (toCampaign) GameDefs::GoToGameMode(eGameMode::CAMPAIGN);
    else App::states->ChangeTo("MainMenuState");
}
