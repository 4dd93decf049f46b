/*
 * Gives buildings and the characters at them what a plain AdvancedNode lacks: doors that slide
 * during an interaction, a scrolling sign, characters placed in front, and parts that depend on
 * the player's progress. The two storage nodes listen to one event and test one condition with
 * opposite results, so the building's character shows while that of StorageZorvNode is hidden, and
 * the reverse. The arena and InvestmentZorvNode look at the progress just once, in SetUp.
 */
#include "campaign/world/nodes/BuildingNodes.h"

#include "campaign/world/nodes/CharacterNodes.h"
#include "campaign/world/nodes/TournamentMarkers.h"
#include "content/KibboSlotsDefs.h"
#include "engine/core/Engine.h"
#include "engine/core/Tween.h"
#include "engine/templates/ComponentType.h"
#include "engine/world/BoxCollider.h"
#include "profile/PlayerDefs.h"
#include "world/walking/WorldPlaces.h"

REGISTER_COMPONENT(BuildingChambersNode);
REGISTER_COMPONENT(BuildingHealingCenterNode);
REGISTER_COMPONENT(BuildingStorageNode);
REGISTER_COMPONENT(StorageZorvNode);
REGISTER_COMPONENT(BuildingTournamentArena);
REGISTER_COMPONENT(InvestmentZorvNode);
REGISTER_COMPONENT(BuildingKibboLabNode);
REGISTER_COMPONENT(BuildingSalesmanZorvsNode);
REGISTER_COMPONENT(ZenholdHPCheckNode);

void BuildingChambersNode::OnCreate() {
    _doorLeftTrans = object().Find("Meshs/DoorLeft");
    _doorRightTrans = object().Find("Meshs/DoorRight");
}

// The distance is a place, not a way to go: 1 sends the left door to -1 and the right one to 1 on
// their local X, and 0 brings both to 0.
void BuildingChambersNode::SlideDoors(float distance) {
    if (_doorLeftTrans) MoveLocalTo(*_doorLeftTrans, Axis::X, -distance, _kDoorTweenDuration);
    if (_doorRightTrans) MoveLocalTo(*_doorRightTrans, Axis::X, distance, _kDoorTweenDuration);
}

void BuildingChambersNode::InteractionStarted(eDirection toPlayer, bool isTrigger) {
    AdvancedNode::InteractionStarted(toPlayer, isTrigger);
    OpenDoors();
}

void BuildingChambersNode::InteractionFinished() {
    AdvancedNode::InteractionFinished();
    CloseDoors();
}

void BuildingHealingCenterNode::OnCreate() {
    const SceneObject* sign = object().Find("Meshes/hCenterScreen");
    _sign = sign ? sign->Get<SpriteRenderer>() : nullptr;
}

void BuildingHealingCenterNode::OnUpdate() {
    // Only the fraction is kept, so the offset doesn't grow with time: .9 plus .2 gives .1. The
    // frame's delta keeps the speed the same at any frame rate.
    if (_sign) _sign->offset = {glm::fract(_sign->offset.x + Engine::Get().clock.delta * _kSignScrollSpeed), 0};
}

void BuildingStorageNode::Describe(ComponentType& type) {
    // The base call keeps the fields of AdvancedNode, such as type and assetID, open to the
    // template.
    AdvancedNode::Describe(type);
    type.Field("storageQuestIcon", &BuildingStorageNode::_storageQuestIcon);
    type.Field("storageZorvCharacter", &BuildingStorageNode::_storageZorvCharacter);
}

void BuildingStorageNode::OnCreate() {
    _head = object().Find("HeadMesh");
    // Called once directly, as the event tells only of updates that follow.
    UpdateVisability();
    KibboSlotsDefs::OnFTUEUpdate.Add(this, &BuildingStorageNode::UpdateVisability);
}

void BuildingStorageNode::OnUpdate() { WorldPlaces::Spin(_head, _kRotationSpeed); }

void BuildingStorageNode::UpdateVisability() {
    if (_storageQuestIcon) _storageQuestIcon->SetActive(PlayerDefs::HasUserToSeeStorageUpgradeFTUE());
    if (_storageZorvCharacter) _storageZorvCharacter->SetActive(!PlayerDefs::HasUserActiveStorageUpgradeFTUEStart());
}

void StorageZorvNode::Describe(ComponentType& type) {
    AdvancedNode::Describe(type);
    type.Field("characterCollider", &StorageZorvNode::_characterCollider);
    type.Field("sprite", &StorageZorvNode::_sprite);
    type.Field("storageInteractionPoint", &StorageZorvNode::_interactionPoint);
}

void StorageZorvNode::SetUp(std::shared_ptr<NodeData> newData, eNodeInitialDirection startDirection, bool turnsObject) {
    AdvancedNode::SetUp(std::move(newData), startDirection, turnsObject);
    Refresh();
    KibboSlotsDefs::OnFTUEUpdate.Add(this, &StorageZorvNode::Refresh);
}

// Hides AdvancedNode::Refresh, which isn't virtual: a call through an AdvancedNode pointer runs
// that one instead. Collider, sprite and interaction point switch together, so that no part of an
// absent character stays behind.
void StorageZorvNode::Refresh() {
    const bool isHere = PlayerDefs::HasUserActiveStorageUpgradeFTUEStart();
    if (_characterCollider) _characterCollider->SetEnabled(isHere);
    if (_sprite) _sprite->SetActive(isHere);
    if (_interactionPoint) _interactionPoint->SetActive(isHere);
}

void BuildingTournamentArena::Describe(ComponentType& type) {
    AdvancedNode::Describe(type);
    type.Field("NPCResource", &BuildingTournamentArena::NPCResource);
}

void BuildingTournamentArena::SetUp(std::shared_ptr<NodeData> newData, eNodeInitialDirection startDirection,
                                    bool turnsObject) {
    AdvancedNode::SetUp(std::move(newData), startDirection, turnsObject);
    const auto add = [this](const char* id, glm::vec3 position) {
        AddNPCNode(std::make_shared<NodeData>(id), eNodeInitialDirection::DOWN, position);
    };
    // Decided at set-up: two characters stand apart before an open arena, three side by side
    // before a locked one.
    if (NodeTournamentLocked::IsTournamentOpen()) {
        add("NPCTournExteriorZorv1", {-2, 0, -8});
        add("NPCTournExteriorZorv2", {2, 0, -8});
    } else {
        for (const float x : {-1.0f, 0.0f, 1.0f}) add("NPCTournExteriorZorvLocked", {x, 0, -7});
    }
}

void BuildingTournamentArena::AddNPCNode(std::shared_ptr<NodeData> npc, eNodeInitialDirection startDirection,
                                         glm::vec3 position) {
    auto* node = WorldPlaces::Instantiate<AdvancedNode>(NPCResource.path, object());
    if (!node) return;
    // Placed before its SetUp, which reads the move module's starting cell from the position.
    node->object().transform().SetLocalPosition(position);
    node->SetUp(std::move(npc), startDirection, applyRotation);
}

void InvestmentZorvNode::SetUp(std::shared_ptr<NodeData> newData, eNodeInitialDirection startDirection,
                               bool turnsObject) {
    // With 0 or 1 badge the object goes and the base set-up is skipped, so the node never gets its
    // record; from 2 on it stays.
    if (PlayerDefs::BadgeCount() < 2) return object().Destroy();
    AdvancedNode::SetUp(std::move(newData), startDirection, turnsObject);
    if (SceneObject* icon = object().Find("Icons/Investment")) Bob(*icon);
}
