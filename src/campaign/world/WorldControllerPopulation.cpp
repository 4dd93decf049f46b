/*
 * Peoples a world, either by drawing nodes for the placeholders of newly laid segments or by
 * rebuilding them from saved records. For a new world PreparePopulation has to fill the pools of
 * ids first, because the creators for the single placeholder types take from them. Both ways end
 * in the same small creators, which go through CreateNode, so that wandering, the entrance and the
 * counts of what remains are settled alike for new and saved nodes. A null result means that
 * nothing stands there, and the callers go on with the next one.
 */
#include <cmath>

#include "campaign/world/WorldController.h"
#include "campaign/world/nodes/CharacterNodes.h"
#include "campaign/world/nodes/KibboNode.h"
#include "content/BalanceDefs.h"
#include "content/ItemDefs.h"
#include "content/KibboDefs.h"
#include "content/NPCDefs.h"
#include "content/QuestDefs.h"
#include "content/SignPostDefs.h"
#include "content/TrainerDefs.h"
#include "content/text/LocalizedText.h"
#include "engine/core/Choice.h"
#include "profile/PlayerDefs.h"
#include "profile/SaveDataController.h"
#include "world/walking/WorldPlaces.h"

// At most one rare Kibbo is drawn for a world. The reset comes before the draw, so that one left
// from an earlier call can't carry on if chance decides against it this time.
void WorldController::PreparePopulation() {
    _availableSignPostIDs = SignPostDefs::GetListOfRandomPooledIDs(true);
    _availableRareKibboID.reset();
    if (Random::Float(0, 1) < WorldDefs::kChanceOfRareKibboPerWorld) {
        const Range<int> exotic(KibboDefs::kDivisionExotic);
        _availableRareKibboID = KibboDefs::GetRandomID({.badgeLevelLock = true, .divisionLock = exotic}, false);
    }
    _availableKibboIDs = KibboDefs::GetIDListsForWorld(WorldDefs::Natives(_worldID));
    // Must be filled before the NPCs are drawn, since the next call needs these quests.
    _availableQuestIDs = PlayerDefs::GetAvailableQuestIDs();
    _availableNPCIDs =
        NPCDefs::GetListOfRandomNPCsForWorld(_worldID, QuestDefs::ConvertGuestIDListToAssetIds(_availableQuestIDs));
}

// The shuffle lets chance decide which segments come early, because MayPlace allows more nodes the
// more segments have been counted.
void WorldController::CreateAllNodesFromAllSegments() {
    Shuffle(_segments);
    int worldAreaSegmentCount = 0;
    for (const auto& segment : _segments) {
        if (!segment) continue;
        const bool isBorder =
            segment->jointType == eSegmentJointType::EDGE || segment->jointType == eSegmentJointType::EDGE_CORNER;
        // Raised before the segment is filled, so that a segment adds its own share. Border
        // segments don't raise it, but their placeholders are still handled with the count reached
        // so far.
        if (!isBorder) ++worldAreaSegmentCount;
        CreateAllBasicNodesFromPlaceholders(*segment);
        CreateAllNonBasicNodesFromPlaceholders(*segment, worldAreaSegmentCount);
    }
}

// Basic placeholders skip MayPlace, and their nodes aren't entered in nonBasicNodes. A saved world
// makes them again from the placeholders and reads records only for the others.
void WorldController::CreateAllBasicNodesFromPlaceholders(Segment& segment) {
    for (PlaceholderNode* placeholder : segment.GetAllBasicNodePlaceholders()) {
        CreateNodeOfTypeFromPlaceholder(*placeholder);
        placeholder->object().Destroy();
    }
}

void WorldController::CreateAllNonBasicNodesFromPlaceholders(Segment& segment, int worldAreaSegmentCount) {
    auto placeholders = segment.GetAllNonBasicNodePlaceholders();
    for (PlaceholderNode* placeholder : Shuffle(placeholders)) {
        // Comes before the checks, so that the placeholder goes even if its kind is at the limit
        // or its creator returns null.
        placeholder->object().Destroy();
        if (!MayPlace(placeholder->type, worldAreaSegmentCount)) continue;
        AdvancedNode* node = CreateNodeOfTypeFromPlaceholder(*placeholder);
        if (!node) continue;
        segment.nonBasicNodes.push_back(node);
        // Counts only nodes that really came into being, so a placeholder that gave nothing leaves
        // its share to a later one.
        if (const auto count = _nodeCounts.find(placeholder->type); count != _nodeCounts.end()) ++count->second;
    }
}

// Spreads the nodes of a kind: after a third of the segments a third of them may stand.
bool WorldController::MayPlace(ePlaceholderType type, int worldAreaSegmentCount) const {
    const auto limit = _nodeLimits.find(type);
    if (limit == _nodeLimits.end()) return true;
    const auto placed = _nodeCounts.find(type);
    // With a limit of 4 in 16 segments the share is 0.25. After 3 segments 0.75 is rounded down to
    // 0, and nothing may stand yet. After 9 it is 2.25, so 2 are allowed: a placeholder passes
    // with one node placed, but not with two. Shares that weren't used add up for later segments.
    const float share = static_cast<float>(limit->second) / static_cast<float>(_worldAreaSize);
    const int allowed = static_cast<int>(std::floor(share * static_cast<float>(worldAreaSegmentCount)));
    return allowed - (placed == _nodeCounts.end() ? 0 : placed->second) >= 1;
}

WorldController::Place WorldController::PlaceOf(const PlaceholderNode& placeholder) {
    return {*placeholder.object().parent(), placeholder.object().transform().localPosition(),
            placeholder.initialDirection, placeholder.applyRotation};
}

// Where the object's name is passed to CreateNode it serves as the template name, so renaming such
// a placeholder changes what is created.
AdvancedNode* WorldController::CreateNodeOfTypeFromPlaceholder(const PlaceholderNode& placeholder) {
    const Place place = PlaceOf(placeholder);
    const std::string& name = placeholder.object().name();
    switch (placeholder.type) {
        case ePlaceholderType::ITEM_PART_OR_CRATE: return CreateItemPartOrCrateFromPlaceholder(placeholder);
        case ePlaceholderType::KIBBO: return CreateKibboNodeFromPlaceholder(placeholder);
        case ePlaceholderType::NPC: return CreateNPCNodeFromPlaceholder(placeholder);
        case ePlaceholderType::TRAINER: return CreateTrainerNodeFromPlaceholder(placeholder);
        case ePlaceholderType::PORTAL: return CreatePortalNode(name, placeholder.data, place);
        case ePlaceholderType::SIGN_POST: return CreateSignPostNodeFromPlaceholder(placeholder);
        case ePlaceholderType::GYM: return CreateGymNodeFromPlaceholder(placeholder);
        case ePlaceholderType::GACHA_OR_CRAFT:
            // Turned before use: starting from false, the first placeholder gives a GachaMachine,
            // the second a CraftTable and the third a GachaMachine again.
            _alternateGachaMachine = !_alternateGachaMachine;
            return CreateNode(_alternateGachaMachine ? "GachaMachine" : "CraftTable", placeholder.data, place);
        case ePlaceholderType::QUEST_GIVER: return CreateQuestGiverNodeFromPlaceholder(placeholder);
        case ePlaceholderType::STORAGE_ZORV: return CreateNode("StorageZorvNode", nullptr, place);
        default: return CreateNode(name, placeholder.data, place);
    }
}

AdvancedNode* WorldController::CreateItemPartOrCrateFromPlaceholder(const PlaceholderNode& placeholder) {
    if (!placeholder.data->id.empty()) return nullptr;
    Place place = PlaceOf(placeholder);
    place.initialDirection = eNodeInitialDirection::FIXED_DOWN;
    // The first placeholder to get here becomes the crate and may be rotated; later ones hold
    // parts and may not. CreateItemCrateNode sets the flag, so it has to be read before that call.
    place.applyRotation = !_itemCrateCreated;
    if (!_itemCrateCreated) return CreateItemCrateNode(placeholder.data, place);
    const auto finds = WorldDefs::Finds(_worldID);
    ItemIDListParams params{.excludeList = _usedItemPartIDs, .definedType = eItemType::PART, .rewardBadgeLock = true};
    if (!finds.empty()) params.overrideStartingIds = finds;
    const auto id = ItemDefs::GetRandomID(params);
    if (!id) return nullptr;
    // Written into the shared data that the node is set up with, which is how the node learns its
    // part.
    placeholder.data->id = *id;
    if (std::ranges::find(_usedItemPartIDs, *id) == _usedItemPartIDs.end()) _usedItemPartIDs.push_back(*id);
    return CreateItemNode(placeholder.data, place);
}

AdvancedNode* WorldController::CreateKibboNodeFromPlaceholder(const PlaceholderNode& placeholder) {
    const int level = KibboDefs::GetBalancedKibboLevel(eBalanceType::WILD_KIBBO, false, true);
    std::string id = placeholder.data->id;
    // An id set on the placeholder wins. Otherwise the rare Kibbo goes to the first placeholder
    // that asks, and the exchange empties it so that it is given out once. After that the world's
    // own lists serve.
    if (id.empty() && _availableRareKibboID) {
        id = *std::exchange(_availableRareKibboID, {});
    } else if (id.empty() && !_availableKibboIDs.empty()) {
        // The lists take turns, and the index moves on before the pick: with three lists and an
        // index of 0 the Kibbos come from lists 1, 2, 0 and then 1 again. A short list thus gets
        // as many turns as a long one.
        _lastAvailableKibboIDIndex = (_lastAvailableKibboIDIndex + 1) % _availableKibboIDs.size();
        id = PickRandom(_availableKibboIDs[_lastAvailableKibboIDIndex]);
    }
    const auto data = KibboDefs::GetNewKibboData(id, level, eIVSetUp::RANDOM, eEVSetUp::NONE);
    return data ? CreateKibboNode(data, true, PlaceOf(placeholder)) : nullptr;
}

AdvancedNode* WorldController::CreateNPCNodeFromPlaceholder(const PlaceholderNode& placeholder) {
    std::string id = placeholder.data->id;
    if (id.empty()) {
        id = PickRandom(_availableNPCIDs);
        std::erase(_availableNPCIDs, id);
    }
    const auto data = NPCDefs::GetNewNPCData(id);
    return data ? CreateNPCNode(data, PlaceOf(placeholder)) : nullptr;
}

AdvancedNode* WorldController::CreateTrainerNodeFromPlaceholder(const PlaceholderNode& placeholder) {
    const std::string& id = placeholder.data->id;
    const auto data =
        id.empty() ? TrainerDefs::GetNewRandomTrainerData(_usedTrainerIDs) : TrainerDefs::GetNewTrainerData(id);
    if (!data) return nullptr;
    // Only drawn trainers are noted, for the next draw to take into account.
    if (id.empty()) _usedTrainerIDs.push_back(data->id);
    return CreateTrainerNode(data, PlaceOf(placeholder));
}

AdvancedNode* WorldController::CreateSignPostNodeFromPlaceholder(const PlaceholderNode& placeholder) {
    // A reference, so that an id drawn here lands in the data which the node then receives.
    std::string& id = placeholder.data->id;
    if (id.empty()) id = LocalizedText::NextOf(_availableSignPostIDs);
    if (!SignPostDefs::IsIDActive(id)) return nullptr;
    return CreateNode(placeholder.object().name(), placeholder.data, PlaceOf(placeholder));
}

AdvancedNode* WorldController::CreateQuestGiverNodeFromPlaceholder(const PlaceholderNode& placeholder) {
    const std::string& id = placeholder.data->id;
    // Nothing is drawn here: the placeholder has to name a quest from the list made by
    // PreparePopulation. The quest kFTUEQUest also waits until a council member has been defeated.
    const bool isAvailable = std::ranges::find(_availableQuestIDs, id) != _availableQuestIDs.end();
    if (!isAvailable || (id == QuestDefs::kFTUEQUest && PlayerDefs::DefeatedCouncilMembers() < 1)) return nullptr;
    const auto data = QuestDefs::GetNewQuestGiverData(id);
    return data ? CreateQuestGiverNode(data, PlaceOf(placeholder)) : nullptr;
}

// The null tells CreateGymNode to draw a new leader, where a saved gym passes on the stored one.
AdvancedNode* WorldController::CreateGymNodeFromPlaceholder(const PlaceholderNode& placeholder) {
    return CreateGymNode(placeholder.data, nullptr, PlaceOf(placeholder));
}

// ---- One node

AdvancedNode* WorldController::CreateNode(const std::string& resourceName, Data data, const Place& place) {
    auto* node = WorldPlaces::Instantiate<AdvancedNode>(_nodeResourcePool.Get(resourceName), place.parent);
    if (!node) return nullptr;
    node->object().transform().SetLocalPosition(place.position);
    node->SetUp(std::move(data), place.initialDirection, place.applyRotation);
    if (auto* storageZorv = dynamic_cast<StorageZorvNode*>(node)) storageZorvNode = storageZorv;
    return node;
}

AdvancedNode* WorldController::CreateKibboNode(Data data, bool isWonderer, const Place& place) {
    AdvancedNode* node = CreateNode("Kibbo", std::move(data), place);
    if (node && isWonderer) node->AddModuleAIWander(-1, -1, false);
    return node;
}

AdvancedNode* WorldController::CreateNPCNode(Data data, const Place& place) {
    AdvancedNode* node = CreateNode("NPC", data, place);
    if (node && data && NPCDefs::IsWanderer(data->id)) node->AddModuleAIWander(-1, -1, false);
    return node;
}

AdvancedNode* WorldController::CreateQuestGiverNode(Data data, const Place& place) {
    AdvancedNode* node = CreateNode("QuestGiver", data, place);
    if (node && data && QuestDefs::IsWanderer(data->id)) {
        node->AddModuleAIWander(-1, -1, false);
        node->aiWanderModule->StayNear(node->moveModule->coord, 1);  // where players find them again
    }
    return node;
}

AdvancedNode* WorldController::CreateTrainerNode(std::shared_ptr<TrainerData> data, const Place& place) {
    auto* node = dynamic_cast<TrainerNode*>(CreateNode("Trainer", data, place));
    if (!node || !data) return node;
    // Only a defeated gym leader stands without Kibbos; other defeated trainers keep theirs.
    const bool areAtHome = data->isDefeated && data->type == eTrainerType::GYM_LEADER;
    if (!areAtHome) node->AddKibboies(KibboResource());
    node->RefreshStatus();
    // Raised while nodes are created, so a loaded world arrives at its counts in the same way as a
    // new one. The defeated add nothing.
    if (!data->isDefeated)
        ++(data->type == eTrainerType::GYM_LEADER ? gymLeadersRemainingCount : trainersRemainingCount);
    return node;
}

AdvancedNode* WorldController::CreatePortalNode(const std::string& resourceName, Data data, const Place& place) {
    AdvancedNode* node = CreateNode(resourceName, data, place);
    // _entranceID has to be set before any portal is created, or the place of arrival isn't found
    // here.
    if (node && data && data->id == _entranceID) _spawnNode = node;
    return node;
}

AdvancedNode* WorldController::CreateItemCrateNode(Data data, const Place& place) {
    _itemCrateCreated = true;
    ++itemCratesRemainingCount;
    return CreateNode("ItemCrate", std::move(data), place);
}

AdvancedNode* WorldController::CreateGymNode(Data data, std::shared_ptr<TrainerData> gymLeaderData,
                                             const Place& place) {
    _gymNode = dynamic_cast<GymNode*>(CreateNode("Gym", std::move(data), place));
    if (!_gymNode) return nullptr;
    // A new leader is drawn with the last leaders' ids in hand, and its own id is then reported
    // for later draws. A saved leader who is already defeated opens the way out at once.
    if (!gymLeaderData) {
        gymLeaderData = TrainerDefs::GetNewRandomGymLeaderData(PlayerDefs::lastGymLeaderIDs());
        if (gymLeaderData) PlayerDefs::SetLastGymLeaderID(gymLeaderData->id);
    } else if (gymLeaderData->isDefeated) {
        RefreshGymLeaderDefeated();
    }
    if (gymLeaderData) _gymNode->ShowGymOf(*gymLeaderData);
    // The leader hangs below the gym's parent, not below the gym, facing down and unrotated. An
    // undefeated one is counted by CreateTrainerNode, which keeps IsGymLeaderDefeated false.
    _gymLeader =
        dynamic_cast<TrainerNode*>(CreateTrainerNode(gymLeaderData, {place.parent, _gymNode->GetGymLeaderPosition()}));
    return _gymNode.get();
}

// ---- A saved world

void WorldController::CreateAllNodesFromAllSegmentSaveDatas() {
    // Records and segments are matched by index, so the segments must stand in the order of their
    // records. The shorter list sets the end.
    const auto& saved = SaveDataController::Get().segmentedWorld.segments;
    for (std::size_t i = 0; i < std::min(saved.size(), _segments.size()); ++i) {
        if (!_segments[i]) continue;
        Segment& segment = *_segments[i];
        CreateAllBasicNodesFromPlaceholders(segment);
        for (const NodeSaveData& record : saved[i].nonBasicNodeDatas) {
            if (AdvancedNode* node = CreateNodeOfType(record, segment)) segment.nonBasicNodes.push_back(node);
        }
    }
}

AdvancedNode* WorldController::CreateNodeOfType(const NodeSaveData& saved, Segment& segment) {
    SceneObject* holder = segment.nonBasicNodesHolder();
    if (!holder) return nullptr;
    const Place place{*holder, saved.position, saved.initialDirection, saved.applyRotation};
    switch (saved.type) {
        case eNodeType::ITEM: return CreateItemNode(saved.data, place);
        case eNodeType::KIBBO: return CreateKibboNode(saved.data, true, place);
        case eNodeType::NPC: return CreateNPCNode(saved.data, place);
        case eNodeType::TRAINER: return CreateTrainerNode(std::dynamic_pointer_cast<TrainerData>(saved.data), place);
        case eNodeType::PORTAL: return CreatePortalNode(saved.name, saved.data, place);
        case eNodeType::GYM:
            // The leader is stored with the world, not in the gym's record. If there is none,
            // CreateGymNode draws a new one.
            return CreateGymNode(saved.data, SaveDataController::Get().segmentedWorld.gymLeader, place);
        case eNodeType::QUEST_GIVER: return CreateQuestGiverNode(saved.data, place);
        case eNodeType::ITEM_CRATE: return CreateItemCrateNode(saved.data, place);
        default: return CreateNode(saved.name, saved.data, place);
    }
}

// Has to wait until the nodes wanted from the placeholders are made, since nothing can be created
// from them afterwards.
void WorldController::RemoveNodesFromSegmentPlaceholders() {
    for (const auto& segment : _segments) {
        if (!segment) continue;
        for (PlaceholderNode* placeholder : segment->GetAllNodePlaceholders()) placeholder->object().Destroy();
    }
}

void WorldController::RefreshAllTrainerNodeSights() {
    for (TrainerNode* trainer : _container->GetAllInChildren<TrainerNode>(true)) {
        const auto& data = trainer->trainerData();
        // A trainer's sight goes out only when this runs again after the defeat. Gym leaders have
        // none from the start.
        if (data) trainer->ActivateSightInteractionPoint(data->type != eTrainerType::GYM_LEADER && !data->isDefeated);
    }
}
