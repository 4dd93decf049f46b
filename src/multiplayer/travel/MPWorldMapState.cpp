#include "multiplayer/travel/MPWorldMapState.h"

#include "app/App.h"
#include "app/MPSharedStateInfo.h"
#include "app/StateController.h"
#include "engine/templates/ComponentType.h"
#include "multiplayer/travel/MPWorldMapUI.h"
#include "net/NetworkController.h"

REGISTER_COMPONENT(MPWorldMapState);

void MPWorldMapState::OnCreate() {
    StateBase::OnCreate();
    _uiResourcePath = "UI/Multiplayer/MPWorldMap/MPWorldMap";
}

void MPWorldMapState::Activate(SceneObject& container, Transition transInInfo) {
    StateBase::Activate(container, std::move(transInInfo));
    Start(ActivateComplete());
}

void MPWorldMapState::CreateUI(SceneObject& container) {
    StateBase::CreateUI(container);
    _worldMapUI = dynamic_cast<MPWorldMapUI*>(ui());
    _worldMapUI->SetUp(MPSharedStateInfo::worldMapInfo->worldId, App::net->room->users, App::net->room->bots);
}

void MPWorldMapState::Destroy() {
    StateBase::Destroy();
    _worldMapUI = nullptr;
}

void MPWorldMapState::SetEvents(bool isAdd) {
    const auto listen = [this, isAdd](auto& event, auto method) {
        isAdd ? event.Add(this, method) : event.Remove(this, method);
    };
    if (_worldMapUI) listen(_worldMapUI->BackEvent, &MPWorldMapState::BackHandler);
    NetworkRoomAPI& room = *App::net->room;
    listen(room.UserAddedEvent, &MPWorldMapState::UserAddedHandler);
    listen(room.UserRemovedEvent, &MPWorldMapState::UserRemovedHandler);
    listen(room.BotAddedEvent, &MPWorldMapState::BotAddedHandler);
    listen(room.BotRemovedEvent, &MPWorldMapState::BotRemovedHandler);
    listen(room.RaidBossAddedEvent, &MPWorldMapState::RaidBossAddedHandler);
    listen(room.RaidBossRemovedEvent, &MPWorldMapState::RaidBossRemovedHandler);
    listen(room.nodeReceiver->NodePlacementReceivedEvent, &MPWorldMapState::NodePlacementReceivedHandler);
}

void MPWorldMapState::UserAddedHandler(const NetworkRoomAPI::User& user) { _worldMapUI->AddIcon(*user); }
void MPWorldMapState::UserRemovedHandler(const NetworkRoomAPI::User& user) { _worldMapUI->RemoveIcon(user->netId); }
void MPWorldMapState::BotAddedHandler(const NetworkRoomAPI::Bot& bot) { _worldMapUI->AddIcon(*bot); }
void MPWorldMapState::BotRemovedHandler(const NetworkRoomAPI::Bot& bot) { _worldMapUI->RemoveIcon(bot->netId); }

void MPWorldMapState::RaidBossAddedHandler(const NetworkRoomAPI::RaidBoss& boss) {
    if (std::to_string(boss->worldId) == MPSharedStateInfo::worldMapInfo->worldId) _worldMapUI->AddIcon(*boss);
}
void MPWorldMapState::RaidBossRemovedHandler(const NetworkRoomAPI::RaidBoss& boss) {
    _worldMapUI->RemoveIcon(boss->netId);
}

void MPWorldMapState::NodePlacementReceivedHandler(std::string netId, MPNodePlacementData placement, bool) {
    _worldMapUI->SetIconPlacementData(netId, placement);
}

void MPWorldMapState::BackHandler() { App::states->GoBack(); }
