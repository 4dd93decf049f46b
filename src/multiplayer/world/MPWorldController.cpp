/*
 * Builds a room's scene in SetUp: first the land, then nodes for the users, bots, wild Kibbos,
 * pickups, sales and bosses that the network room lists. CreateNode puts a node on the ground and
 * files it by net id in _allNetNodes, where later updates look it up. The player's node is filed
 * there too, but is also held in _playerNode and cannot be replaced or removed by its id. Party
 * Kibbos have no id and belong to their leader. Interactions leave through the two events, and the
 * placement data carries positions over to the next build.
 */
#include "multiplayer/world/MPWorldController.h"

#include "app/App.h"
#include "content/multiplayer/MPWorldDefs.h"
#include "engine/core/Choice.h"
#include "engine/display/Display.h"
#include "multiplayer/world/MPWorldSetDressing.h"
#include "multiplayer/world/nodes/MPBotNode.h"
#include "multiplayer/world/nodes/MPBotPathDefs.h"
#include "multiplayer/world/nodes/MPMovingKibboNode.h"
#include "multiplayer/world/nodes/MPNodeCharacterMoveModule.h"
#include "multiplayer/world/nodes/MPOpponentKibboNode.h"
#include "multiplayer/world/nodes/MPPickupNode.h"
#include "multiplayer/world/nodes/MPRaidBossNode.h"
#include "multiplayer/world/nodes/MPWildKibboNode.h"
#include "multiplayer/world/nodes/MPZoraSaleNode.h"
#include "net/NetworkController.h"
#include "net/NetworkRoomAPI.h"
#include "world/land/WorldTerrain.h"
#include "world/walking/WorldPlaces.h"

void MPWorldController::OnCreate() {
    _container = &SceneObject::New("Container", &object());
    // Nodes lie under the container together with the land, so ShowWorld hides both with one
    // switch.
    _nodeContainer = &SceneObject::New("Other Nodes", _container.get());
    if (Camera* camera = Camera::main()) _cameraFollow = &camera->object().Add<WorldCamera>();
}

void MPWorldController::OnDestroy() {
    // The follower sits on the camera's object, not below this one, so it would outlive the world
    // if it were not removed here.
    if (_cameraFollow) _cameraFollow->object().Remove(*_cameraFollow);
}

// ---- Building

void MPWorldController::SetUp(const std::string& worldId) {
    // The order matters: the id chooses the land and the paths, nodes need their templates loaded,
    // and both the ground height and the camera's limits need the land to be there.
    _worldId = worldId;
    _nodeResourcePool.Load("World/Multiplayer/Nodes/{0}/", worldId);
    _botPathPool = MPBotPathDefs::GetPathDatasForWorld(worldId);
    CreateWorld();
    SetUpRoomNodes();
}

void MPWorldController::CreateWorld() {
    SceneObject* world =
        Templates::Instantiate("World/Multiplayer/Dimensions/" + MPWorldDefs::GetResourceId(_worldId), _container.get());
    if (!world) return;
    const auto maps = world->GetAllInChildren<SegmentMap>();
    SceneObject::New("Terrain", _container.get()).Add<WorldTerrain>().Build(maps);
    // Takes the greatest width and the greatest depth separately: maps of 30 by 20 and 10 by 40
    // give 30 by 40.
    for (const SegmentMap* map : maps) _landSize = glm::max(_landSize, glm::vec2(map->size()));
    // These nodes are part of the land's template. They get no net id, so the lookups by id do not
    // find them.
    for (MPNode* node : world->GetAllInChildren<MPNode>()) node->SetUp();
}

void MPWorldController::SetUpRoomNodes() {
    if (!App::net) return;
    const NetworkRoomAPI& room = *App::net->room;
    for (const auto& user : room.users) user->type == eMPOpponentType::PLAYER ? CreatePlayerNode(user) : void(CreateUserNode(user));
    for (const auto& bot : room.bots) CreateBotNode(bot, false);
    for (const auto& kibbo : room.wildKibboies) CreateWildKibboNode(kibbo);
    for (const auto& pickup : room.pickups) CreatePickupNode(pickup);
    for (const auto& event : room.limitedTimeEvents) RefreshSaleNode(*event);
    for (const auto& boss : room.raidBosses) CreateRaidBossNode(boss);
    // Comes last because a dressing needs the player's node, which exists only after the users are
    // made. Without a player, or in a world without a dressing, nothing is set up.
    auto* dressing = _container->GetInChildren<MPWorldSetDressing>();
    if (dressing && _playerNode) dressing->Setup(*_playerNode);
}

// Makes a node from the world's template of that name, stands it on the ground at the cell and
// files it under its id. Gives null if the template yields no node or the id is the player's, so
// callers check before they fill it with data.
template <class T>
T* MPWorldController::CreateNode(const std::string& resourceName, Coord coord, const std::string& netId) {
    // Without the first test, an unknown id would match a player that does not exist yet, null
    // with null, and no node could be made.
    if (_playerNode && FindNetNode(netId) == _playerNode.get()) return nullptr;
    T* node = WorldPlaces::Instantiate<T>(_nodeResourcePool.Get(resourceName), *_nodeContainer);
    if (!node) return nullptr;
    glm::vec3 place = Coord::GetPositionFromCoord(coord);
    place.y = NodeUtils::GetGroundCollisionValue(place);
    node->object().transform().SetLocalPosition(place);
    // Party Kibbos come with an empty id: they are not filed, and their leader keeps track of
    // them.
    if (netId.empty()) return node;
    // The older node goes only now that the new one exists, so a failed creation leaves the old
    // one in place.
    RemoveNetNode(netId);
    _allNetNodes[netId] = node;
    return node;
}

// ---- Who is there

MPUserNode* MPWorldController::CreateUserNode(const Told<MPUserData>& user) {
    auto* node = CreateNode<MPUserNode>("MPUser", user->placementData.coord, user->netId);
    if (!node) return nullptr;
    node->SetUpWithData(user, user->placementData.direction);
    // Follows SetUpWithData, because the party is read from the leader's data.
    CreateOpponentKibboNodes(*node);
    return node;
}

void MPWorldController::CreateBotNode(const Told<MPBotData>& bot, bool createAtPortal) {
    if (_botPathPool.empty()) _botPathPool = MPBotPathDefs::GetPathDatasForWorld(_worldId);  // some are shared then
    if (!_botPathPool.empty()) {
        // Paths are drawn at random and taken out of the pool, so bots walk different ones until
        // the pool runs dry. RemoveNetNode puts a bot's path back.
        const auto chosen = _botPathPool.begin() + Random::Int(0, static_cast<int>(_botPathPool.size()));
        bot->SetPath(std::move(*chosen), createAtPortal, Random::Float(0, 1) > .5f);
        // The path was moved out in the line above, so the emptied entry has to leave the pool.
        _botPathPool.erase(chosen);
    }
    auto* node = CreateNode<MPBotNode>("MPBot", bot->placementData.coord, bot->netId);
    if (!node) return;
    node->SetUpWithData(bot, bot->placementData.direction);
    CreateOpponentKibboNodes(*node);
}

void MPWorldController::CreateWildKibboNode(const Told<MPOpponentData>& kibbo) {
    auto* node = CreateNode<MPWildKibboNode>("MPWildKibbo", kibbo->placementData.coord, kibbo->netId);
    if (node) node->SetUpWithData(kibbo, kibbo->placementData.direction);
}

void MPWorldController::CreatePickupNode(const Told<MPPickupData>& pickup) {
    auto* node = CreateNode<MPPickupNode>("MPPickup", pickup->placementData.coord, pickup->netId);
    if (node) node->SetUpWithData(pickup);
}

void MPWorldController::CreateRaidBossNode(const Told<MPRaidBossData>& boss) {
    // The room may list bosses of other worlds; the number is turned into text to compare it with
    // this world's id.
    if (std::to_string(boss->worldId) != _worldId) return;
    auto* node = CreateNode<MPRaidBossNode>("MPRaidBoss", boss->placementData.coord, boss->netId);
    if (node) node->SetUpWithData(boss, eDirection::DOWN);
}

void MPWorldController::CreateMovingKibboNode(const MPMovingKibbosData& event, Coord cell) {
    // The id is a constant, so a new one takes the place of the one before.
    auto* node = CreateNode<MPMovingKibboNode>("MPMovingKibbo", cell, MPMovingKibboNode::kNetId);
    if (node) node->SetUpWithEvent(event);
}

// Builds the party as a chain: the first Kibbo follows the leader, and each later one follows the
// Kibbo before it. Calling it again replaces the whole party.
void MPWorldController::CreateOpponentKibboNodes(MPOpponentNode& leader) {
    const MPNodePlacementData& placement = leader.data()->placementData;
    const float depth = leader.IsThePlayer() ? MPNodeCharacterMoveModule::kPlayerKibboZDepth
                                             : MPNodeCharacterMoveModule::kUserKibboZDepth;
    leader.RemoveFollowingKibboNodes();
    Ref<MPNodeMoveModule> ahead = leader.moveModule;
    Coord cellAhead = leader.GetCoord();
    std::size_t index = 0;
    for (const auto& kibbo : leader.data()->GetAllPartyKibboDatas()) {
        // An empty place in the party does not raise the index, so the histories stay matched to
        // the Kibbos that are really there.
        if (!kibbo) continue;
        // With two cells in the history and three Kibbos, the third stands on the second one's
        // cell. With no history, all of them start on the leader's cell.
        const Coord cell = index < placement.coordHistory.size() ? placement.coordHistory[index] : cellAhead;
        // Without a noted direction, a Kibbo looks towards the one ahead, or the same way as that
        // one if they share a cell, since there is no way between them then.
        const eDirection direction = index < placement.directionHistory.size()
                                         ? placement.directionHistory[index]
                                         : cell == cellAhead ? ahead->direction : Coord::GetDirectionFromCoord(cellAhead - cell);
        auto* follower = CreateNode<MPOpponentKibboNode>("MPOpponentKibbo", cell, "");
        if (!follower) return;
        // Each Kibbo gets a depth .01 further on, so the third has the base depth plus .02 and
        // those on one cell do not share a depth.
        follower->SetUpWithData(kibbo, direction, depth + .01f * static_cast<float>(index));
        follower->AddModuleFollow(*ahead);
        leader.AddFollowingKibboNode(*follower);
        ahead = follower->moveModule;
        cellAhead = cell;
        ++index;
    }
}

MPNode* MPWorldController::FindNetNode(const std::string& netId) const {
    const auto found = _allNetNodes.find(netId);
    // Null has two causes: the id is unknown, or its node has been destroyed while the entry
    // remains.
    return found == _allNetNodes.end() ? nullptr : found->second.get();
}

void MPWorldController::RemoveNetNode(const std::string& netId) {
    MPNode* node = FindNetNode(netId);
    if (!node || node == _playerNode.get()) return;
    // Has to be read while the node still lives; the next bot may then walk this path.
    if (const auto* bot = dynamic_cast<MPBotNode*>(node)) _botPathPool.push_back({bot->botData()->pathStart, bot->botData()->path});
    _allNetNodes.erase(netId);
    node->object().Destroy();
}

// Makes the sale's node when it is first needed and otherwise only tells it the phase. A finished
// sale gets no new node, but one that is already here still hears of its last phase.
void MPWorldController::RefreshSaleNode(const MPLTEEventData& sale) {
    // The cast is not checked at run time, so a sale's id must not be used for any other kind of
    // node.
    auto* node = static_cast<MPZoraSaleNode*>(FindNetNode(sale.id));
    const auto place = MPZoraSaleNode::PlaceIn(sale.dimension_id);
    const bool isHere = place && std::to_string(sale.dimension_id) == _worldId && !sale.isInFinishedState();
    if (!node && isHere) {
        node = CreateNode<MPZoraSaleNode>("MPZoraSale", *place, sale.id);
        if (node) node->SetUp();
    }
    if (node) node->SetPhase(sale.phase);
}

void MPWorldController::UpdateNetNodeWithUdpPlacementData(const std::string& netId, const MPNodePlacementData& placement) {
    // UDP promises neither order nor arrival, so a placement may name somebody who is not here; it
    // is dropped then.
    if (MPNode* node = FindNetNode(netId)) node->UpdateWithUdpPlacementData(placement);
}

void MPWorldController::RefreshOpponentNodeStateWithData(const MPOpponentData& data) {
    // The cast gives null both for an unknown id and for a node that is no opponent, such as a
    // pickup.
    if (auto* node = dynamic_cast<MPOpponentNode*>(FindNetNode(data.netId))) node->RefreshState();
}

void MPWorldController::RefreshOpponentWithModifiedData(const MPOpponentData& data) {
    auto* node = dynamic_cast<MPUserNode*>(FindNetNode(data.netId));
    if (!node) return;
    MPNodePlacementData& placement = node->data()->placementData;
    // The cells and directions are saved from the living Kibbos before CreateOpponentKibboNodes
    // removes them, so the new party appears where the old one stood.
    placement.coordHistory = node->GetKibboCoords();
    placement.directionHistory = node->GetKibboDirections();
    CreateOpponentKibboNodes(*node);
    node->RefreshLevel();
    node->RefreshLook();
}

void MPWorldController::DisplayEmoteOnUser(const std::string& emoteId, const std::string& userId) {
    if (auto* node = dynamic_cast<MPUserNode*>(FindNetNode(userId))) node->DisplayEmote(emoteId);
}

// ---- The player

void MPWorldController::CreatePlayerNode(const Told<MPUserData>& user) {
    _playerNode = CreateUserNode(user);
    if (!_playerNode) return;
    if (_cameraFollow) {
        // Keeps the view on the land. Land of 40 by 30 lets the camera's x run from 7 to 33 and
        // its z from -10 to 10, because it hangs 15 behind the player. Land only 10 wide would
        // give 3 as the upper limit; the max raises it to 7, and the camera stays still on that
        // axis.
        const glm::vec2 last = glm::max(kViewReach, _landSize - kViewReach);
        _cameraFollow->SetUp(_playerNode->object(), {0, _kCameraOffsetY, _kCameraOffsetZ}, {_kCameraRotationX, 0, 0});
        _cameraFollow->SetLocked({kViewReach.x, 0, kViewReach.y + _kCameraOffsetZ},
                                 {last.x, 2 * _kCameraOffsetY, last.y + _kCameraOffsetZ});
    }
    // Reading the flag also clears it, so the player does not walk in again when the room is
    // rebuilt from the same data.
    if (std::exchange(user->placementData.walkIn, false)) _playerNode->StartForceMoveInDirection(eDirection::DOWN, 1);
    _playerNode->InteractStartRequestEvent.Add(this, &MPWorldController::PlayerInteractStartRequestHandler);
    _playerNode->InteractEndRequestEvent.Add(this, &MPWorldController::PlayerInteractEndRequestHandler);
}

void MPWorldController::PlayerInteractStartRequestHandler(MPNode* node) {
    // WorldTouched comes through here as well, so a touch cannot start a meeting either while the
    // player is being led.
    if (!_playerNode->isForcedMoving) PlayerInteractStartRequestEvent(_playerNode.get(), node);
}

void MPWorldController::PlayerInteractEndRequestHandler(MPNode* node) {
    if (!_playerNode->isForcedMoving) PlayerInteractEndRequestEvent(_playerNode.get(), node);
}

void MPWorldController::SendPlayerPlacementData(bool snap) {
    if (_playerNode && App::net->room->nodeSender)
        App::net->room->nodeSender->SendPosition(_playerNode->GetCoord(), _playerNode->GetDirection(), snap);
}

void MPWorldController::MovePlayerToDestinationCoord(Coord destination, eDirection walkoutDirection, bool forceMovement) {
    if (!_playerNode) return;
    // Goes one cell further than the destination. A destination from MPGatedChallengeArea::Exit is
    // already one cell from the entrance, so the player ends up two cells away from it.
    _playerNode->moveModule->MoveToCoord(destination + Coord::GetCoordFromDirection(walkoutDirection), forceMovement);
    _playerNode->SetDirection(walkoutDirection);
}

void MPWorldController::RefreshPlayerNode() {
    if (!_playerNode) return;
    // Writes into the node's own user data, from which CreateUserNode and CreateOpponentKibboNodes
    // take the cells and directions.
    _playerNode->data()->placementData =
        MPNodePlacementData(_playerNode->GetCoord(), _playerNode->GetDirection(), _playerNode->GetKibboCoords(),
                            _playerNode->GetKibboDirections());
}

void MPWorldController::WorldTouched(glm::vec2 viewportPoint) {
    const Camera* camera = Camera::main();
    if (!camera) return;
    MPNode* nearest = nullptr;
    float distance = kTouchReach;
    for (const auto& [netId, node] : _allNetNodes) {
        // Empty entries fail the cast as well, so the lines below only use nodes that exist.
        if (!dynamic_cast<MPPersonNode*>(node.get()) || node == _playerNode) continue;
        const glm::vec3 place = node->object().transform().position() + node->touchPositionOffset;
        // Each axis is divided by its own size, so the reach of .2 differs in pixels: on a picture
        // of 1000 by 2000 it is 200 across and 400 up.
        const float away = glm::distance(camera->ToPixel(place) / glm::vec2(Display::size()), viewportPoint);
        // The limit shrinks with each hit, which leaves the nearest one; of two equally near, the
        // first in id order stays.
        if (away >= distance) continue;
        distance = away;
        nearest = node.get();
    }
    if (nearest && _playerNode) PlayerInteractStartRequestHandler(nearest);
}

// ---- Other screens

void MPWorldController::RefreshIntoCache() {
    if (_cameraFollow) _cameraFollow->SetAudioListenerEnabled(false);
    // Notes the places before another screen takes over, so a room that is built anew can start
    // from them.
    RefreshPlayerNode();
}

void MPWorldController::RefreshFromCache() {
    if (_cameraFollow) _cameraFollow->SetAudioListenerEnabled(true);
    // Must come before the loop, which uses each node without asking whether it still exists.
    std::erase_if(_allNetNodes, [](const auto& entry) { return !entry.second; });  // the sale has driven away
    for (const auto& [netId, node] : _allNetNodes) {
        node->ManualGroundCollisionUpdate();
        if (auto* person = dynamic_cast<MPPersonNode*>(node.get())) person->RefreshLevel();  // the language may be another
    }
}
