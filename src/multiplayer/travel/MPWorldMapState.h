/*
 * Declares a state that owns no icons itself: its handlers pass what happens in the room on to the
 * map's UI.
 */
#pragma once

#include "app/StateBase.h"
#include "content/multiplayer/MPRaidBossData.h"
#include "net/NetworkRoomAPI.h"

class MPWorldMapUI;

// The map of the world that the player is in, with everybody who is there.
class MPWorldMapState : public StateBase {
public:
    void OnCreate() override;
    void Activate(SceneObject& container, Transition transInInfo) override;
    void CreateUI(SceneObject& container) override;
    void Destroy() override;
    void AddEvents() override;

private:
    void UserAddedHandler(const NetworkRoomAPI::User& user);
    void BotAddedHandler(const NetworkRoomAPI::Bot& bot);
    void RaidBossAddedHandler(const NetworkRoomAPI::RaidBoss& boss);
    void UserRemovedHandler(const NetworkRoomAPI::User& user);
    void BotRemovedHandler(const NetworkRoomAPI::Bot& bot);
    void RaidBossRemovedHandler(const NetworkRoomAPI::RaidBoss& boss);
    // Both values of isNew lead to the same result, as the handler doesn't look at it.
    void NodePlacementReceivedHandler(std::string netId, MPNodePlacementData placement, bool isNew);
    void BackHandler();

    // Set in CreateUI and null again after Destroy. AddEvents tests it, the room's handlers don't.
    Ref<MPWorldMapUI> _worldMapUI;
};
