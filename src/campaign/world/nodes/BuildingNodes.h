#pragma once

#include "campaign/world/nodes/AdvancedNode.h"
#include "engine/templates/Field.h"
#include "world/walking/WorldSprite.h"

// The council's chambers. The doors slide apart for whoever enters.
class BuildingChambersNode : public AdvancedNode {
public:
    void OpenDoors() { SlideDoors(_kDoorTweenPosition); }
    void CloseDoors() { SlideDoors(0); }
    void InteractionStarted(eDirection direction, bool isTrigger) override;
    void InteractionFinished() override;
    void OnCreate() override;

private:
    void SlideDoors(float distance);

    static constexpr float _kDoorTweenPosition = 1.5f, _kDoorTweenDuration = .8f;
    Ref<SceneObject> _doorLeftTrans, _doorRightTrans;
};

// Where Kibbos are healed. A line runs over the screen above the door.
class BuildingHealingCenterNode : public AdvancedNode {
public:
    void OnCreate() override;
    void OnUpdate() override;

private:
    static constexpr float _kSignScrollSpeed = .2f;  // pictures a second
    Ref<SpriteRenderer> _sign;
};

// Where Kibbos are kept.
class BuildingStorageNode : public AdvancedNode {
public:
    static void Describe(ComponentType& type);
    void OnCreate() override;
    void OnUpdate() override;

private:
    void UpdateVisability();

    static constexpr float _kRotationSpeed = 30;
    Ref<SceneObject> _head, _storageQuestIcon, _storageZorvCharacter;
};

// The keeper of the storage, who comes out when there is something to say about it.
class StorageZorvNode : public AdvancedNode {
public:
    static void Describe(ComponentType& type);
    void SetUp(std::shared_ptr<NodeData> data, eNodeInitialDirection initialDirection, bool applyRotation) override;

private:
    void Refresh();
    Ref<BoxCollider> _characterCollider;
    Ref<SceneObject> _sprite, _interactionPoint;
};

// The arena of the tournaments, with people in front who tell whether it is open.
class BuildingTournamentArena : public AdvancedNode {
public:
    static void Describe(ComponentType& type);

    TemplatePath NPCResource;

    void SetUp(std::shared_ptr<NodeData> data, eNodeInitialDirection initialDirection, bool applyRotation) override;
    void AddNPCNode(std::shared_ptr<NodeData> data, eNodeInitialDirection initialDirection, glm::vec3 position);
};

// Takes the player's money to let it grow, once there are two badges.
class InvestmentZorvNode : public AdvancedNode {
public:
    void SetUp(std::shared_ptr<NodeData> data, eNodeInitialDirection initialDirection, bool applyRotation) override;
};

class BuildingKibboLabNode : public AdvancedNode {};
class BuildingSalesmanZorvsNode : public AdvancedNode {};
// Warns those who leave the hub with tired Kibbos.
class ZenholdHPCheckNode : public AdvancedNode {};
