/*
 * Builds a campaign world out of segments, terrain and nodes, brings the player into it and keeps
 * the record from which it can be built again. SetUp makes a new world and SetUpFromSave restores
 * a recorded one; both go through BaseSetUp and end by starting CreatePlayerNodeCo, which places
 * the player and begins listening to them. Segments come first, as the terrain and the nodes are
 * made from them. Only segmented worlds are recorded: SaveWorld writes the whole, while
 * SavePlayerPlace updates the player's part when they stop or the game pauses.
 */
#include "campaign/world/WorldController.h"

#include "app/App.h"
#include "app/SharedStatInfo.h"
#include "content/InteractionDefs.h"
#include "content/KibboDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Engine.h"
#include "engine/core/EnumName.h"
#include "engine/core/Log.h"
#include "engine/core/Parse.h"
#include "engine/templates/Templates.h"
#include "profile/PlayerDefs.h"
#include "profile/SaveDataController.h"
#include "services/InAppRatingController.h"
#include "world/InSight.h"
#include "world/land/WorldTerrain.h"
#include "world/walking/WorldPlaces.h"

void WorldController::OnCreate() {
    _container = &SceneObject::New("Container", &object());
    if (Camera* camera = Camera::main()) _cameraFollow = &camera->object().Add<WorldCamera>();
    Engine::Get().PausedEvent.Add(this, &WorldController::PausedHandler);
}

void WorldController::OnUpdate() {
    const bool isWalking = _player && _player->IsMoving();
    // The exchange stores the new state and returns the old one, so this is true just in the frame
    // in which a walk ends. Standing still doesn't save again and again.
    if (std::exchange(_wasWalking, isWalking) && !isWalking) SavePlayerPlace();
}

// A battle that is broken off never was: its opponents must not be saved hurt while the player's Kibbos aren't.
void WorldController::PausedHandler(bool isPaused) {
    if (isPaused && !SharedStatInfo::battleInfo) SavePlayerPlace();
}

void WorldController::OnDestroy() {
    // The follow component sits on the main camera's object, not below this one, so it wouldn't go
    // away together with the world.
    if (_cameraFollow) _cameraFollow->object().Remove(*_cameraFollow);
}

void WorldController::BaseSetUp(const std::string& worldID, const std::string& nodeSetID,
                                const std::string& entranceID) {
    // One badge gives 2 by 2 segments, an area of 4; two give 2 by 3, an area of 6; any other
    // count, zero included, gives 3 by 3, an area of 9. The node limits below depend on this area,
    // so it has to be known first.
    const int badges = PlayerDefs::BadgeCount();
    _segmentedWorldWidth = badges == 1 || badges == 2 ? 2 : 3;
    _segmentedWorldDepth = badges == 1 ? 2 : 3;
    _worldAreaSize = _segmentedWorldWidth * _segmentedWorldDepth;
    _nodeLimits = WorldDefs::GetLimits(worldID, _worldAreaSize);
    _nodeCounts = WorldDefs::GetEmptyLimitDict(0);
    _worldID = worldID;
    _segmentResourcePool.LoadResourcesForSet(worldID);
    _nodeSetID = nodeSetID;
    _nodeResourcePool.Load("World/Campaign/Nodes/{0}/", nodeSetID);
    _entranceID = entranceID;
}

// The order is fixed: the terrain needs the segments' maps, the nodes need the segments, and the
// sights need the nodes. Only when all nodes exist is it certain that none of them is the entrance
// and that another has to be found.
void WorldController::SetUp(const std::string& worldID, const std::string& nodeSetID, const std::string& entranceID) {
    BaseSetUp(worldID, nodeSetID, entranceID);
    PreparePopulation();
    CreateSegments(worldID);
    CreateTerrain();
    CreateAllNodesFromAllSegments();
    RefreshAllTrainerNodeSights();
    if (!_spawnNode) FindOtherSpawnNode();
    if (_spawnNode) ArriveAtSpawnNode();
    if (_entranceID == WorldDefs::kPostwickEntrance && _player) _player->AlignKibbosAroundPlayer();
}

// Restores segments and nodes from their records instead of drawing new ones. Without a spawn node
// the player is put back at the saved spot; the distance of -1 tells CreatePlayerNodeCo to leave
// out the walk in.
void WorldController::SetUpFromSave(const std::string& worldID, const std::string& nodeSetID) {
    const SegmentedWorldSaveData& saved = SaveDataController::Get().segmentedWorld;
    BaseSetUp(worldID, nodeSetID, saved.entranceID.value_or(""));
    CreateSegmentsFromSaveData();
    CreateTerrain();
    CreateAllNodesFromAllSegmentSaveDatas();
    RemoveNodesFromSegmentPlaceholders();
    RefreshAllTrainerNodeSights();
    if (_spawnNode) return ArriveAtSpawnNode();
    CreatePlayerNode(saved.playerPosition, saved.playerDirection, -1, saved.playerKibboPositions,
                     saved.playerKibboDirections);
}

// ---- Segments

void WorldController::CreateSegments(const std::string& worldID) {
    const float width = WorldDefs::SegmentWidth(worldID), depth = WorldDefs::SegmentDepth(worldID);
    if (!WorldDefs::IsSegmented(worldID)) {
        // A world that isn't segmented is one single segment, centred at half its size so that its
        // corner lies at the origin.
        CreateSegment({{}, eSegmentType::DEFAULT, eSegmentJointType::BASE, 0}, {width / 2, 0, depth / 2});
        return;
    }
    const auto grid = SegmentedWorldGenerator().Generate(_segmentedWorldWidth, _segmentedWorldDepth, true);
    const std::size_t rows = grid.front().size();
    for (std::size_t z = 0; z < rows; ++z) {
        for (std::size_t x = 0; x < grid.size(); ++x) {
            // The grid counts its rows from the far end, the world from the origin, so z is turned
            // round. With 3 rows and a depth of 10, z = 0 becomes row 2 with its centre at 25, and
            // z = 2 becomes row 0 with its centre at 5.
            const auto row = static_cast<float>(rows - 1 - z), column = static_cast<float>(x);
            CreateSegment(grid[x][z], {width * (column + .5f), 0, depth * (row + .5f)});
        }
    }
}

void WorldController::CreateSegmentsFromSaveData() {
    for (const SegmentSaveData& saved : SaveDataController::Get().segmentedWorld.segments) {
        CreateSegment({saved.name, saved.type, saved.jointType, saved.rotation}, {saved.positionX, 0, saved.positionZ});
    }
}

Segment* WorldController::CreateSegment(const SegmentedSegmentInfo& info, glm::vec3 position) {
    auto* segment =
        WorldPlaces::Instantiate<Segment>(_segmentResourcePool.Get(info.type, info.jointType, info.name), *_container);
    _segments.push_back(segment);  // also if there is none, so that they stay in the order of their records
    if (!segment) return nullptr;
    // Both types are kept on the segment because SaveAtEndOfFrame writes them, with the object's
    // name, into the record from which the same segment is fetched later.
    segment->type = info.type;
    segment->jointType = info.jointType;
    segment->object().transform().SetLocalPosition(position);
    segment->object().transform().SetLocalEuler({0, info.rotation, 0});
    segment->SetUp(_segmentResourcePool.GetSegmentedMaterial());
    return segment;
}

void WorldController::CreateTerrain() {
    std::vector<SegmentMap*> maps;
    for (const auto& segment : _segments) {
        // Segments that couldn't be made, or that have no map, add nothing to the terrain.
        if (segment && segment->map()) maps.push_back(segment->map());
    }
    SceneObject::New("Terrain", _container.get()).Add<WorldTerrain>().Build(maps);
}

// ---- The player

// A world whose tables name no such entrance still lets the player in.
void WorldController::FindOtherSpawnNode() {
    Log::Error(_worldID + " has no entrance " + _entranceID);
    const auto portals = _container->GetAllInChildren<PortalNode>();
    // Without any portal the spawn node stays null, and SetUp then creates no player.
    if (portals.empty()) return;
    _spawnNode = portals.front();
    if (_spawnNode->data()) _entranceID = _spawnNode->data()->id;  // to step out of it as far as others do
}

void WorldController::ArriveAtSpawnNode() {
    // The text holds a direction and a distance, such as "UP:2": the part before the colon leads
    // into the entrance, so the player comes out the opposite way and walks 2. If the colon is
    // missing, the whole text is the direction and the distance is 1; an unknown direction counts
    // as UP.
    const std::string way = InteractionDefs::TransitionDirection(_entranceID);
    const auto colon = std::min(way.find(':'), way.size());
    const auto inwards = FromName<eDirection>(way.substr(0, colon)).value_or(eDirection::UP);
    // The limit keeps the start within the text: without a colon, colon + 1 would lie past the
    // end, and substr would throw.
    const int distance = ParseNumber<int>(std::string_view(way).substr(std::min(colon + 1, way.size()))).value_or(1);
    const SceneObject& place = _spawnNode->interactionPoint ? *_spawnNode->interactionPoint : _spawnNode->object();
    CreatePlayerNode(place.transform().position(), HelperMethods::GetOppositeDirection(inwards), distance);
    _spawnNode->InteractionStarted(eDirection::NONE, false);
}

void WorldController::CreatePlayerNode(glm::vec3 position, eDirection direction, int distance,
                                       std::optional<PlayerNode::Positions> kibboPositions,
                                       std::optional<PlayerNode::Directions> kibboDirections) {
    Start(CreatePlayerNodeCo(position, direction, distance, std::move(kibboPositions), std::move(kibboDirections)));
}

// The optionals are taken by value because these steps go on after the caller has returned, when
// references to its variables would no longer hold.
Steps WorldController::CreatePlayerNodeCo(glm::vec3 position, eDirection direction, int distance,
                                          std::optional<PlayerNode::Positions> kibboPositions,
                                          std::optional<PlayerNode::Directions> kibboDirections) {
    const auto record = std::make_shared<NodeData>(PlayerDefs::AssetID());
    _player = dynamic_cast<PlayerNode*>(CreateNode("Player", record, {*_container, position}));
    if (!_player) co_return;
    if (_cameraFollow) {
        _cameraFollow->SetUp(_player->object(), {0, _kCameraOffsetY, _kCameraOffsetZ}, {_kCameraRotationX, 0, 0});
        if (WorldDefs::IsWorldLockedToBounds(_worldID)) {
            _cameraFollow->SetLocked(WorldDefs::BoundsMin(_worldID), WorldDefs::BoundsMax(_worldID));
            _cameraFollow->UpdateCameraPosition();
        }
    }
    _player->allowRandomVOClips = true;
    _player->allowRandomVOClipsForSegmentedWorld = WorldDefs::IsSegmented(_worldID);

    // A distance of -1 means a player restored from the save: direction and Kibbos are set at
    // once, with no animation and no walk.
    if (distance == -1) {
        _player->SetDirection(direction);
        _player->SetUpKibboies(KibboResource(), std::move(kibboPositions), std::move(kibboDirections));
        ListenToPlayer();
    } else {
        co_await _player->SetUpKibboiesWithAnimation(KibboResource(), direction);
        // Listening starts before the walk in, so PlayerInteractStartHandler has to filter out
        // what the forced walk sets off.
        ListenToPlayer();
        co_await _player->ForceMoveInDirectionFor(direction, distance);
    }
    // A player restored to a saved spot came through no entrance, so there is nothing to close
    // behind them.
    if (!_spawnNode) co_return;
    const Ref<PortalNode> portal = dynamic_cast<PortalNode*>(_spawnNode.get());
    if (!portal) {
        _spawnNode->InteractionFinished();  // closes the door behind the player
    } else if (WorldDefs::IsSegmented(_worldID)) {
        // Runs on its own and also makes the first record of a new world. In other worlds the
        // portal closes and opens again, and nothing is saved.
        Start(CloseEntrance(portal));
    } else {
        co_await portal->Close(false);
        co_await portal->Open();
    }
}

// From now on the player comes back to where they stand.
Steps WorldController::CloseEntrance(Ref<PortalNode> portal) {
    co_await portal->Close(true);
    SaveWorld();
}

Steps WorldController::RemovePlayerNode(eDirection direction, int distance) {
    if (!_player) co_return;
    // Ends all subscriptions made in ListenToPlayer at once. It must come before the walk, or
    // whatever the player passes on the way out would still be reported.
    _listening.End();
    if (auto* sight = _player->object().Get<InSight>()) sight->isLeaving = true;
    co_await _player->ForceMoveInDirectionFor(direction, distance);
    co_await _player->RemoveKibboiesWithAnimation();
}

// The subscriptions are gathered in _listening so that RemovePlayerNode can end them together. The
// player must exist by now.
void WorldController::ListenToPlayer() {
    _listening.To(_player->InteractAvailableEvent, this, &WorldController::PlayerInteractAvailableHandler);
    _listening.To(_player->FirstInteractAvailableEvent, this, &WorldController::PlayerFirstInteractAvailableHandler);
    _listening.To(_player->InteractUnavailableEvent, this, &WorldController::PlayerInteractUnavailableHandler);
    _listening.To(_player->EndInteractEvent, this, &WorldController::PlayerEndInteractEventHandler);
    _listening.To(_player->InteractStartEvent, this, &WorldController::PlayerInteractStartHandler);
    _listening.To(_player->InteractEndEvent, this, &WorldController::PlayerInteractEndHandler);
}

void WorldController::PlayerInteractStartHandler(AdvancedNode* node, bool isTrigger) {
    // During a forced walk the player isn't the one steering, so touching a node on the way must
    // not start an interaction.
    if (!_player->isForcedWalking) PlayerInteractStartEvent(_player.get(), node, isTrigger);
}

void WorldController::DPadChanged(eDirection direction) {
    // Input can arrive while there is no player node, and is dropped then; the same goes for the
    // methods below.
    if (_player) _player->DPadChanged(direction);
}

void WorldController::FaceBtnAPressedRun(bool active) {
    if (_player) _player->FaceBtnRun(active);
}

void WorldController::FaceBtnAPressedInteract() {
    if (_player) _player->FaceBtnInteract();
}

void WorldController::PlayerInteractSuccess(const AdvancedNode& node) {
    if (_player) _player->SuccessfulNodeInteraction(node.type);
}

// ---- Other screens

void WorldController::RefreshIntoCache() {
    if (_cameraFollow) _cameraFollow->SetAudioListenerEnabled(false);
}

// Undoes RefreshIntoCache, and first brings the player's Kibbos and looks up to date, as they may
// have changed while another screen was open.
void WorldController::RefreshFromCache() {
    RefreshPlayerKibboies();
    RefreshPlayerAsset();
    if (_cameraFollow) _cameraFollow->SetAudioListenerEnabled(true);
}

void WorldController::RefreshPlayerKibboies() {
    if (_player) _player->SetUpKibboies(KibboResource());
}

void WorldController::RefreshPlayerAsset() {
    if (_player) _player->RefreshAsset();
}

void WorldController::RefreshGymLeaderDefeated() {
    if (App::inAppRatingController) App::inAppRatingController->TryShowInAppRatingPopup(eGameMode::CAMPAIGN, false);
    // The rating is offered before this check, so it is tried even if there is no gym node. An
    // open portal is left as it is, which makes repeated calls harmless.
    if (!_gymNode || _gymNode->IsPortalOpen) return;
    if (_gymLeader) _gymLeader->SendKibboiesHome();  // they would stand in the portal
    // The tutorial's portal leads to its exit, that of any other world to the entrance of a
    // segmented world.
    const auto id =
        _worldID == WorldDefs::kTutorialID ? WorldDefs::kTutorialExitID : WorldDefs::kSegmentedWorldEnteranceID;
    _gymNode->OpenPortal(_nodeResourcePool.Get("Portal"), std::string(id));
}

// ---- Conversations

void WorldController::DisplayDialogue(const std::string& dialogueID, AdvancedNode* nodeTrigger, Callback<> callback) {
    // An id that GetDialogueData doesn't know raises no event, and the callback isn't called then.
    if (const auto data = GetDialogueData(dialogueID)) DisplayDialogueEvent(*data, nodeTrigger, std::move(callback));
}

DialogueDataEntry WorldController::PlayerSays(const std::optional<std::string>& text) const {
    // Until the player's node has its data, the portrait comes from the profile, which is also
    // where the node's record gets its id.
    const std::string portrait = _player && _player->data() ? _player->data()->id : PlayerDefs::AssetID();
    return {text, TextDefs::PLAYER_NAME(), portrait, eDirection::LEFT};
}

DialogueDataEntry WorldController::KibboSays(const std::optional<std::string>& text) {
    const std::string id(KibboDefs::kKibboDefaultID);
    return {text, KibboDefs::Name(id), id, eDirection::RIGHT};
}

std::optional<DialogueData> WorldController::GetDialogueData(const std::string& id) const {
    if (id == PlayerDefs::kModeTransferFtueDialogue1)
        return DialogueData({PlayerSays(TextDefs::SWITCH_MODE_TUTORIAL_01())});
    if (id == PlayerDefs::kModeTransferFtueDialogue3)
        return DialogueData({PlayerSays(TextDefs::SWITCH_MODE_TUTORIAL_03())});
    if (id == PlayerDefs::kModeTransferReturningPlayerDialogue) {
        return DialogueData({PlayerSays(TextDefs::SWITCH_MODE_TUTORIAL_EXISTING_PLAYER())});
    }
    if (id != PlayerDefs::kExitDimensionFtueDialogue) return {};
    std::vector<DialogueDataEntry> pages;
    // Six pages: the Kibbo speaks the third and the fifth, the player the others.
    for (int page = 1; page <= 6; ++page) {
        const auto text = TextDefs::EXIT_DIMENSION_DIALOGUE(page);
        pages.push_back(page == 3 || page == 5 ? KibboSays(text) : PlayerSays(text));
    }
    return DialogueData(std::move(pages));
}

// ---- The save

void WorldController::SaveWorld() {
    if (WorldDefs::IsSegmented(_worldID)) Start(SaveAtEndOfFrame());
}

// A trainer who came up to the player still belongs where he stood.
static glm::vec3 PlaceToSave(const AdvancedNode& node) {
    const auto* trainer = dynamic_cast<const TrainerNode*>(&node);
    return trainer ? trainer->setUpPosition : node.object().transform().localPosition();
}

static std::vector<NodeSaveData> RecordsOf(const Segment& segment) {
    std::vector<NodeSaveData> records;
    for (const auto& node : segment.nonBasicNodes) {
        // Nodes that are gone are left out, so they don't come back when the world is restored.
        if (!node || node->object().isDestroyed()) continue;
        records.push_back({node->object().name(), node->data(), node->type, PlaceToSave(*node),
                           node->initialDirection, node->applyRotation});
    }
    return records;
}

Steps WorldController::SaveAtEndOfFrame() {
    // Waiting for the end of the frame lets the record include whatever else still changes in this
    // frame.
    co_await EndOfFrame();
    SegmentedWorldSaveData& saved = SaveDataController::Get().segmentedWorld;
    // Only the first save writes the world's identity and its segments, which don't change
    // afterwards. Later saves renew just the nodes and the player's place.
    if (!saved.worldID) {
        saved.worldID = _worldID;
        saved.nodeSetID = _nodeSetID;
        saved.entranceID = _entranceID;
        saved.gymLeader = _gymLeader ? _gymLeader->trainerData() : nullptr;
        // Records and segments are matched by index, so empty entries must go before the records
        // are written. Of A, none, C there remain A and C, at 0 and 1 in both lists.
        std::erase_if(_segments, [](const auto& segment) { return !segment; });
        saved.segments.clear();
        for (const auto& segment : _segments) {
            const Transform& transform = segment->object().transform();
            saved.segments.push_back({segment->type,
                                      segment->jointType,
                                      segment->object().name(),
                                      transform.localPosition().x,
                                      transform.localPosition().z,
                                      transform.localEuler().y,
                                      {}});
        }
    }
    // In a restored world a segment that couldn't be made still holds its index as an empty entry.
    // It is skipped, so its record keeps the nodes it had.
    for (std::size_t i = 0; i < std::min(saved.segments.size(), _segments.size()); ++i) {
        if (_segments[i]) saved.segments[i].nonBasicNodeDatas = RecordsOf(*_segments[i]);
    }
    // This also writes the save data, so it has to come last, after the segments and nodes have
    // been updated.
    SavePlayerPlace();
}

// A world that the player is leaving has no record any more, and gets none.
void WorldController::SavePlayerPlace() {
    SegmentedWorldSaveData& saved = SaveDataController::Get().segmentedWorld;
    // An empty worldID differs from any name, so this also stops worlds that aren't segmented and
    // those not recorded yet. OnUpdate and PausedHandler rely on it and call this without
    // checking.
    if (saved.worldID != _worldID) return;
    // Without a player node the last known place stays, and the record is written all the same.
    if (_player) {
        saved.playerPosition = _player->object().transform().localPosition();
        saved.playerDirection = _player->GetDirection();
        saved.playerKibboPositions = _player->GetKibboPositions();
        saved.playerKibboDirections = _player->GetKibboDirections();
    }
    SaveDataController::Get().Save(eSaveDataType::SEGMENTED_WORLD);
}
