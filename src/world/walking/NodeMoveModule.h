#pragma once

#include <vector>

#include "content/Coord.h"
#include "content/WalkingPace.h"
#include "engine/core/Event.h"
#include "engine/core/SceneObject.h"
#include "world/walking/NodeAIFollowModule.h"
#include "world/walking/NodeUtils.h"

class ComponentType;
class NodeMoveAnimatorModule;

// Walks a node from cell to cell, and tells what is around it.
class NodeMoveModule : public Component {
public:
    static void Describe(ComponentType& type);

    Event<float, float> OnMoveToCoordComplete;  // the speed and its multiplier

    float movementSpeed = WalkingPace::kWalking;
    unsigned collisionIgnoreLayers = ~NodeUtils::KInteractionLayerMask;  // those that block the way
    Coord coord;  // during a step already where it leads
    eDirection direction = eDirection::NONE;
    bool applyRotation = false;
    bool isMoving = false;
    bool wasMoving = false;  // before this module's last update

    void SetUp(Coord newCoord);
    // Puts the node there without a step.
    void SetCoord(Coord newCoord);
    void ChangeDirection(eDirection newDirection);
    void ChangeDirection(Coord newCoord);
    // Neither looks whether the way is free. Only a forced step interrupts another one.
    void MoveToNextCoord(eDirection newDirection);
    virtual void MoveToCoord(Coord newCoord, bool force);
    // Who follows stays.
    void StepAside(Coord newCoord);

    void SetFollowModule(NodeAIFollowModule* follower) { _aiFollowModule = follower; }
    void SetSpeedMultiplier(float multiplier) { _speedMultiplier = multiplier; }
    void SetAnimSpeedModifier(float modifier);

    // Also when somebody is just about to step there.
    bool IsCollidingInDirection(eDirection way) const;
    // Somebody else stands where this one stands, or steps there; followers don't count.
    bool IsSharingCell() const;
    // Whether four steps lead around what stands in the next cell.
    bool IsThereAWayAround(eDirection way) const;
    // The object of the node that it faces, or null.
    SceneObject* GetCollidingWithInteractionPoint() const {
        return NodeUtils::GetCollidingWithInteractionPoint(object().transform().position(), direction);
    }
    // Whole cells to the next obstacle; -1 if there is none that near.
    int GetCollidingDistanceInDirection(eDirection way, int distance) const {
        return NodeUtils::GetCollidingDistanceInDirection(object().transform().position(), way, distance,
                                                          collisionIgnoreLayers);
    }

    static const std::vector<const NodeMoveModule*>& Walkers() { return _walkers; }
    // Whether anybody but this one stands or steps there.
    static bool IsTaken(Coord cell, const NodeMoveModule* exceptFor = nullptr);

    void OnEnable() override { _walkers.push_back(this); }
    void OnUpdate() override;
    void OnDisable() override { std::erase(_walkers, this); }

protected:
    Ref<NodeMoveAnimatorModule> _moveAnimatorModule;

private:
    void Advance(float seconds);

    static inline std::vector<const NodeMoveModule*> _walkers;

    float _elapsedTimeSinceMoveStarted = 0;  // the part of the step that is done
    unsigned long _endedInFrame = 0;
    glm::vec3 _startPosition{0}, _targetPosition{0};
    float _speedMultiplier = 1;
    Ref<NodeAIFollowModule> _aiFollowModule;
};
