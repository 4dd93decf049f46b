#pragma once

#include <map>

#include "content/multiplayer/MPBotData.h"
#include "content/multiplayer/MPLTEEventData.h"
#include "content/multiplayer/MPPickupData.h"
#include "content/multiplayer/MPRaidBossData.h"
#include "multiplayer/world/nodes/MPUserNode.h"
#include "world/NodeResourcePool.h"
#include "world/WorldCamera.h"

class MPOpponentKibboNode;
struct MPMovingKibbosData;

// The scene of an online room: the dimension's land, and a node for everybody and everything that the server tells of,
// found by its id there.
class MPWorldController : public Component {
public:
    template <class T>
    using Told = std::shared_ptr<T>;

    // What the player's node tells; no meeting begins while it is led.
    Event<MPUserNode*, MPNode*> PlayerInteractStartRequestEvent, PlayerInteractEndRequestEvent;

    void SetUp(const std::string& worldId);
    const std::string& worldId() const { return _worldId; }
    void ShowWorld(bool value) { _container->SetActive(value); }
    void RefreshIntoCache();
    void RefreshFromCache();

    // ---- Who is there

    // One with the same id makes room, but never the player.
    MPUserNode* CreateUserNode(const Told<MPUserData>& user);
    void CreateBotNode(const Told<MPBotData>& bot, bool createAtPortal);
    void CreateWildKibboNode(const Told<MPOpponentData>& kibbo);
    void CreatePickupNode(const Told<MPPickupData>& pickup);
    // Nothing for one of another world.
    void CreateRaidBossNode(const Told<MPRaidBossData>& boss);
    void CreateMovingKibboNode(const MPMovingKibbosData& event, Coord cell);
    void RemoveNetNode(const std::string& netId);
    // The sale, if it is held in this world.
    void RefreshSaleNode(const MPLTEEventData& sale);
    MPNode* FindNetNode(const std::string& netId) const;

    void UpdateNetNodeWithUdpPlacementData(const std::string& netId, const MPNodePlacementData& placement);
    void RefreshOpponentNodeStateWithData(const MPOpponentData& data);
    // Other Kibbos, another level or look.
    void RefreshOpponentWithModifiedData(const MPOpponentData& data);
    void DisplayEmoteOnUser(const std::string& emoteId, const std::string& userId);

    // ---- The player

    MPUserNode* player() const { return _playerNode.get(); }
    void SendPlayerPlacementData(bool snap);
    // Keeps where the player and the Kibbos are, for when the room is built again.
    void RefreshPlayerNode();
    // In one glide through everything, to the cell beyond the destination.
    void MovePlayerToDestinationCoord(Coord destination, eDirection walkoutDirection, bool forceMovement);
    // Deals with the player or bot next to a touch, if one is near: in parts of the picture from its lower left.
    void WorldTouched(glm::vec2 viewportPoint);

    void OnCreate() override;
    void OnDestroy() override;

private:
    void CreateWorld();
    void SetUpRoomNodes();
    template <class T>
    T* CreateNode(const std::string& resourceName, Coord coord, const std::string& netId);
    void CreatePlayerNode(const Told<MPUserData>& user);
    void CreateOpponentKibboNodes(MPOpponentNode& leader);

    void PlayerInteractStartRequestHandler(MPNode* node);
    void PlayerInteractEndRequestHandler(MPNode* node);

    static constexpr float _kCameraOffsetY = 20, _kCameraOffsetZ = -15, _kCameraRotationX = 52;
    static constexpr float kTouchReach = .2f;
    static constexpr glm::vec2 kViewReach{7, 5};  // cells that are seen around the middle of the picture

    std::string _worldId;
    glm::vec2 _landSize{0};
    Ref<SceneObject> _container, _nodeContainer;
    Ref<WorldCamera> _cameraFollow;
    NodeResourcePool _nodeResourcePool;
    std::vector<MPBotPath> _botPathPool;  // those that no bot walks
    std::map<std::string, Ref<MPNode>> _allNetNodes;
    Ref<MPUserNode> _playerNode;
};
