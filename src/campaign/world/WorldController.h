#pragma once

#include <optional>
#include <string>
#include <vector>

#include "campaign/world/land/PlaceholderNode.h"
#include "campaign/world/land/Segment.h"
#include "campaign/world/land/SegmentResourcePool.h"
#include "campaign/world/land/SegmentedWorldGenerator.h"
#include "campaign/world/nodes/BuildingNodes.h"
#include "campaign/world/nodes/GymNode.h"
#include "campaign/world/nodes/PlayerNode.h"
#include "campaign/world/nodes/PortalNode.h"
#include "campaign/world/nodes/TrainerNode.h"
#include "content/WorldDefs.h"
#include "profile/SegmentedWorldSaveData.h"
#include "ui/dialogue/DialogueData.h"
#include "world/NodeResourcePool.h"
#include "world/WorldCamera.h"

// One campaign world: lays its segments, peoples them, lets the player in and out, and saves it. What the player does
// there it only passes on. WorldControllerPopulation.cpp holds everything about nodes.
class WorldController : public Component {
public:
    Event<> PlayerInteractAvailableEvent, PlayerFirstInteractAvailableEvent;
    Event<> PlayerInteractUnavailableEvent, PlayerEndInteractEvent;
    Event<PlayerNode*, AdvancedNode*, bool> PlayerInteractStartEvent;  // true: walked into a trigger
    Event<PlayerNode*, AdvancedNode*> PlayerInteractEndEvent;
    // With the node that is spoken to, if any, and what follows.
    Event<const DialogueData&, AdvancedNode*, Callback<>> DisplayDialogueEvent;

    // What there is left to do in this world.
    int itemCratesRemainingCount = 0, trainersRemainingCount = 0, gymLeadersRemainingCount = 0;
    Ref<StorageZorvNode> storageZorvNode;

    PlayerNode* player() const { return _player.get(); }

    // One of these comes first. The entrance is the id of the portal or door through which the player arrives.
    virtual void SetUp(const std::string& worldID, const std::string& nodeSetID, const std::string& entranceID);
    void SetUpFromSave(const std::string& worldID, const std::string& nodeSetID);
    // At the end of the frame; only for generated worlds.
    void SaveWorld();

    void ShowWorld(bool value) { _container->SetActive(value); }
    // Another screen covers the world, and uncovers it.
    void RefreshIntoCache();
    virtual void RefreshFromCache();
    virtual void RefreshPlayerKibboies();
    virtual void RefreshPlayerAsset();
    // Opens the way out.
    virtual void RefreshGymLeaderDefeated();
    bool IsGymLeaderDefeated() const { return gymLeadersRemainingCount < 1; }
    // In a world that closes behind the player.
    bool HasUnfinishedGoals() const {
        return WorldDefs::IsSegmented(_worldID) &&
               (itemCratesRemainingCount > 0 || trainersRemainingCount > 0 || !IsGymLeaderDefeated());
    }

    void CreatePlayerNode(glm::vec3 position, eDirection direction, int distance,
                          std::optional<PlayerNode::Positions> kibboPositions = {},
                          std::optional<PlayerNode::Directions> kibboDirections = {});
    // The player walks out of the world, and the Kibbos follow.
    Steps RemovePlayerNode(eDirection direction, int distance);
    void DPadChanged(eDirection direction);
    void FaceBtnAPressedRun(bool active);
    void FaceBtnAPressedInteract();
    bool IsPlayerInputEnabled() const { return _player && _player->IsInputEnabled(); }
    void PlayerInteractSuccess(const AdvancedNode& node);

    virtual void DisplayDialogue(const std::string& dialogueID, AdvancedNode* nodeTrigger, Callback<> callback);
    // One of the world's own conversations; none for an unknown id.
    virtual std::optional<DialogueData> GetDialogueData(const std::string& id) const;

    void OnCreate() override;
    void OnUpdate() override;
    void OnDestroy() override;

protected:
    using Data = std::shared_ptr<NodeData>;
    // Where a node stands: below its parent, turned as it was placed.
    struct Place {
        SceneObject& parent;
        glm::vec3 position;
        eNodeInitialDirection initialDirection = eNodeInitialDirection::FIXED_DOWN;
        bool applyRotation = false;
    };

    virtual void CreateSegments(const std::string& worldID);
    virtual void CreateSegmentsFromSaveData();
    Segment* CreateSegment(const SegmentedSegmentInfo& info, glm::vec3 position);
    // Null if there is no such template.
    virtual AdvancedNode* CreateNode(const std::string& resourceName, Data data, const Place& place);
    // A distance of -1 puts the player there without walking.
    virtual Steps CreatePlayerNodeCo(glm::vec3 position, eDirection direction, int distance,
                                     std::optional<PlayerNode::Positions> kibboPositions,
                                     std::optional<PlayerNode::Directions> kibboDirections);
    virtual AdvancedNode* CreateGymNodeFromPlaceholder(const PlaceholderNode& placeholder);
    AdvancedNode* CreateGymNode(Data data, std::shared_ptr<TrainerData> gymLeaderData, const Place& place);

    virtual void PlayerInteractAvailableHandler(AdvancedNode* node) { PlayerInteractAvailableEvent(); }
    virtual void PlayerFirstInteractAvailableHandler(AdvancedNode* node) { PlayerFirstInteractAvailableEvent(); }
    virtual void PlayerInteractUnavailableHandler() { PlayerInteractUnavailableEvent(); }
    virtual void PlayerEndInteractEventHandler() { PlayerEndInteractEvent(); }
    virtual void PlayerInteractStartHandler(AdvancedNode* node, bool isTrigger);

    static Place PlaceOf(const PlaceholderNode& placeholder);
    // A page of a conversation between the player and the first Kibbo.
    DialogueDataEntry PlayerSays(const std::optional<std::string>& text) const;
    static DialogueDataEntry KibboSays(const std::optional<std::string>& text);

    std::string _worldID, _nodeSetID, _entranceID;
    Ref<SceneObject> _container;
    Ref<PlayerNode> _player;

private:
    void BaseSetUp(const std::string& worldID, const std::string& nodeSetID, const std::string& entranceID);
    void CreateTerrain();
    void FindOtherSpawnNode();
    void ArriveAtSpawnNode();
    Steps CloseEntrance(Ref<PortalNode> portal);
    void ListenToPlayer();
    void PlayerInteractEndHandler(AdvancedNode* node) { PlayerInteractEndEvent(_player.get(), node); }
    Steps SaveAtEndOfFrame();
    // Wherever the player stops, and when the game is laid aside or ends.
    void SavePlayerPlace();
    void PausedHandler(bool isPaused);
    std::string KibboResource() const { return _nodeResourcePool.Get("Kibbo"); }

    // ---- Population
    void PreparePopulation();
    void CreateAllNodesFromAllSegments();
    void CreateAllBasicNodesFromPlaceholders(Segment& segment);
    void CreateAllNonBasicNodesFromPlaceholders(Segment& segment, int worldAreaSegmentCount);
    bool MayPlace(ePlaceholderType type, int worldAreaSegmentCount) const;
    AdvancedNode* CreateNodeOfTypeFromPlaceholder(const PlaceholderNode& placeholder);
    AdvancedNode* CreateItemPartOrCrateFromPlaceholder(const PlaceholderNode& placeholder);
    AdvancedNode* CreateKibboNodeFromPlaceholder(const PlaceholderNode& placeholder);
    AdvancedNode* CreateNPCNodeFromPlaceholder(const PlaceholderNode& placeholder);
    AdvancedNode* CreateTrainerNodeFromPlaceholder(const PlaceholderNode& placeholder);
    AdvancedNode* CreateSignPostNodeFromPlaceholder(const PlaceholderNode& placeholder);
    AdvancedNode* CreateQuestGiverNodeFromPlaceholder(const PlaceholderNode& placeholder);
    void CreateAllNodesFromAllSegmentSaveDatas();
    AdvancedNode* CreateNodeOfType(const NodeSaveData& saved, Segment& segment);
    void RemoveNodesFromSegmentPlaceholders();
    void RefreshAllTrainerNodeSights();

    AdvancedNode* CreateItemNode(Data data, const Place& place) { return CreateNode("Item", std::move(data), place); }
    AdvancedNode* CreateKibboNode(Data data, bool isWonderer, const Place& place);
    AdvancedNode* CreateNPCNode(Data data, const Place& place);
    AdvancedNode* CreateTrainerNode(std::shared_ptr<TrainerData> data, const Place& place);
    AdvancedNode* CreatePortalNode(const std::string& resourceName, Data data, const Place& place);
    AdvancedNode* CreateQuestGiverNode(Data data, const Place& place);
    AdvancedNode* CreateItemCrateNode(Data data, const Place& place);

    static constexpr float _kCameraOffsetY = 20, _kCameraOffsetZ = -15, _kCameraRotationX = 52;

    int _segmentedWorldWidth = 0, _segmentedWorldDepth = 0, _worldAreaSize = 0;
    Ref<WorldCamera> _cameraFollow;
    SegmentResourcePool _segmentResourcePool;
    NodeResourcePool _nodeResourcePool;
    std::vector<Ref<Segment>> _segments;
    Listening _listening;          // to the player
    Ref<AdvancedNode> _spawnNode;  // where the player arrives
    bool _wasWalking = false;
    Ref<GymNode> _gymNode;
    Ref<TrainerNode> _gymLeader;

    WorldDefs::Limits _nodeLimits, _nodeCounts;  // a kind without a limit isn't in them
    std::vector<std::string> _availableSignPostIDs;
    std::vector<std::string> _usedTrainerIDs;
    std::vector<std::string> _availableNPCIDs;
    std::optional<std::string> _availableRareKibboID;
    std::vector<std::vector<std::string>> _availableKibboIDs;
    std::size_t _lastAvailableKibboIDIndex = 0;
    std::vector<std::string> _usedItemPartIDs;
    bool _itemCrateCreated = false;
    std::vector<std::string> _availableQuestIDs;
    bool _alternateGachaMachine = false;
};
