#pragma once

#include <string>
#include <vector>

#include "content/multiplayer/MPNodePlacementData.h"
#include "engine/core/SceneObject.h"
#include "multiplayer/world/nodes/eMPNodeInteractionType.h"

class ComponentType;
class MPNodeCharacterMoveModule;
class MPNodeMoveModule;
class NodeAIFollowModule;

// Something of an online world that the player can meet. Whoever makes one places it first and then calls SetUp.
//
// An interaction calls InteractionStarted on both sides, and at its end InteractionFinished. Where the player finds the
// node is its child "InteractionPoint"; without one there is nothing to deal with.
class MPNode : public Component {
public:
    static void Describe(ComponentType& type);
    // The node of an object, or null.
    static MPNode* On(const SceneObject* object) { return object ? object->Get<MPNode>() : nullptr; }

    eMPNodeInteractionType interactionType = eMPNodeInteractionType::NONE;
    eDirection initialDirection = eDirection::DOWN;
    glm::vec3 touchPositionOffset{0};  // from its feet to where a finger touches it
    Ref<MPNodeMoveModule> moveModule;
    bool isForcedMoving = false;

    virtual void SetUp();
    // "" for a node without pictures of its own.
    virtual std::string GetAssetId() const { return {}; }

    virtual bool IsInteractable() const { return _interactionPoint && _interactionPoint->isActiveSelf(); }
    void EnableInteraction(bool isEnabled);
    virtual void InteractionStarted(MPNode* otherNode, eDirection direction) {}
    virtual void InteractionFinished(bool isSuccess);

    void SetDirection(eDirection direction);
    eDirection GetDirection() const;
    Coord GetCoord() const;
    // Puts it onto the ground where it stands.
    virtual void ManualGroundCollisionUpdate();

    // Walks through everything. A new walk replaces the one before, and a menu that hides the world ends it; a step that
    // has begun is always finished.
    Running StartForceMove(Coord targetCoord);
    Running StartForceMoveInDirection(eDirection direction, int distance);
    virtual void StopForceMove();

    NodeAIFollowModule& AddModuleFollow(MPNodeMoveModule& moveModuleToFollow);

    // Where the server or the room's channel says that it is.
    virtual void UpdateWithUdpPlacementData(const MPNodePlacementData& placement) {}

    void OnDisable() override { StopForceMove(); }

protected:
    virtual Steps ForceMoveCo(Coord targetCoord);
    virtual Steps ForceMoveInDirectionCo(eDirection direction, int distance);

    // Makes the object's own module the one that moves the node. Null if there is none.
    MPNodeCharacterMoveModule* SetUpCharacterMoveModule(const std::string& assetId);

    std::string _sfxInteract;  // at the end of an interaction
    float _sfxInteractVolume = 1;

private:
    Coord CoordOfPlace() const;

    Ref<SceneObject> _interactionPoint;
    Running _forceMoveCo;
};
