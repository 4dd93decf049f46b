#pragma once

#include <string>

#include "world/walking/Node.h"
#include "world/walking/NodeAIFollowModule.h"
#include "world/walking/NodeAIWanderModule.h"
#include "world/walking/NodeMoveAnimatorModule.h"
#include "world/walking/NodeMoveModule.h"

class BoxCollider;

// A node that shows what its record names and that the player can deal with. How it moves and behaves is the work of
// the modules on its object; it does without any of them.
//
// An interaction calls InteractionStarted, on success InteractionSuccess, and at its end InteractionFinished.
class AdvancedNode : public Node {
public:
    static void Describe(ComponentType& type);
    // The node that a touched collider belongs to: those for interactions hang directly below their node.
    static AdvancedNode* Of(const BoxCollider& collider);
    static AdvancedNode* On(const SceneObject* object);  // null if there is none

    eNodeType type = eNodeType::NONE;
    std::string assetID;
    std::string sfxInteract;  // the sound of a successful interaction
    float sfxInteractVolume = 1;

    Ref<NodeMoveModule> moveModule;
    Ref<NodeMoveAnimatorModule> moveAnimatorModule;
    Ref<NodeAIWanderModule> aiWanderModule;
    Ref<NodeAIFollowModule> aiFollowModule;
    Ref<SceneObject> interactionPoint;
    Ref<AdvancedNode> spokesman;                         // whom the player speaks to here instead
    eDirection direction = eDirection::NONE;             // without a move module
    eDirection preInteractDirection = eDirection::NONE;  // while an interaction runs

    const std::shared_ptr<NodeData>& data() const { return _data; }
    eDirection GetDirection() const { return moveModule ? moveModule->direction : direction; }
    bool IsMoving() const { return moveModule && moveModule->isMoving; }
    // Whether it has something to say that the player hasn't heard yet.
    virtual bool HasNews() const { return false; }

    void SetUp(std::shared_ptr<NodeData> data, eNodeInitialDirection initialDirection, bool applyRotation) override;
    void SetDirection(eDirection value) override;
    void SetApplyRotation(bool value) override;

    // Walks that many cells, through everything.
    virtual Steps ForceMoveInDirectionFor(eDirection direction, int distance);
    // Finds out which art belongs to the record.
    virtual void RefreshAssetID();
    // Shows the record's art anew.
    void Refresh();

    // `direction` leads to the player, who either pressed a button or walked into a trigger.
    virtual void InteractionStarted(eDirection direction, bool isTrigger);
    virtual void InteractionSuccess();
    virtual void InteractionFinished();
    // Whether the player can find the node by facing it.
    virtual void ActivateInteractionPoint(bool show);

    // A countdown of -1 keeps the module's own.
    void AddModuleAIWander(float moveCountdownMin, float moveCountdownMax, bool lockToDirection);
    void AddModuleAIFollow(NodeMoveModule& followMoveModule);

protected:
    // Bobs an icon up and down for ever.
    static void Bob(SceneObject& icon);

private:
    std::shared_ptr<NodeData> _data;
};
