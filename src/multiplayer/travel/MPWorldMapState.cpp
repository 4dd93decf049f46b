/*
 * Keeps the icons on the map in step with the room. CreateUI puts up the users and bots who are
 * there already; from then on the listeners of AddEvents add an icon for whoever comes, remove it
 * by netId for whoever leaves and move it when a placement arrives. The handlers use the UI
 * without a test, so they may run only between CreateUI and Destroy.
 */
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
    // worldMapInfo must be set before this state creates its UI, and the UI resource must hold an
    // MPWorldMapUI, for neither is tested.
    _worldMapUI->SetUp(MPSharedStateInfo::worldMapInfo->worldId, App::net->room->users, App::net->room->bots);
}

void MPWorldMapState::Destroy() {
    StateBase::Destroy();
    // Cleared after the base is done, so that nothing reaches the old UI through it.
    _worldMapUI = nullptr;
}

void MPWorldMapState::AddEvents() {
    if (_worldMapUI) Listen(_worldMapUI->BackEvent, &MPWorldMapState::BackHandler);
    NetworkRoomAPI& room = *App::net->room;
    Listen(room.UserAddedEvent, &MPWorldMapState::UserAddedHandler);
    Listen(room.UserRemovedEvent, &MPWorldMapState::UserRemovedHandler);
    Listen(room.BotAddedEvent, &MPWorldMapState::BotAddedHandler);
    Listen(room.BotRemovedEvent, &MPWorldMapState::BotRemovedHandler);
    Listen(room.RaidBossAddedEvent, &MPWorldMapState::RaidBossAddedHandler);
    Listen(room.RaidBossRemovedEvent, &MPWorldMapState::RaidBossRemovedHandler);
    Listen(room.nodeReceiver->NodePlacementReceivedEvent, &MPWorldMapState::NodePlacementReceivedHandler);
}

void MPWorldMapState::UserAddedHandler(const NetworkRoomAPI::User& user) { _worldMapUI->AddIcon(*user); }
void MPWorldMapState::UserRemovedHandler(const NetworkRoomAPI::User& user) { _worldMapUI->RemoveIcon(user->netId); }
void MPWorldMapState::BotAddedHandler(const NetworkRoomAPI::Bot& bot) { _worldMapUI->AddIcon(*bot); }
void MPWorldMapState::BotRemovedHandler(const NetworkRoomAPI::Bot& bot) { _worldMapUI->RemoveIcon(bot->netId); }

void MPWorldMapState::RaidBossAddedHandler(const NetworkRoomAPI::RaidBoss& boss) {
    // The boss has its world as a number and the map as text: a boss with worldId 3 gets an icon
    // on map "3" and on no other.
    if (std::to_string(boss->worldId) == MPSharedStateInfo::worldMapInfo->worldId) _worldMapUI->AddIcon(*boss);
}
void MPWorldMapState::RaidBossRemovedHandler(const NetworkRoomAPI::RaidBoss& boss) {
    // No test of the world is needed, as RemoveIcon passes over a netId without an icon, such as
    // that of a boss elsewhere.
    _worldMapUI->RemoveIcon(boss->netId);
}

void MPWorldMapState::NodePlacementReceivedHandler(std::string netId, MPNodePlacementData placement, bool) {
    // A placement for somebody without an icon changes nothing.
    _worldMapUI->SetIconPlacementData(netId, placement);
}

void MPWorldMapState::BackHandler() { App::states->GoBack(); }
