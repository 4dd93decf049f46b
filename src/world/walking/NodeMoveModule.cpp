/*
 * Glides a node from cell to cell and answers questions about the cells around it. StepAside
 * starts a step: it turns the node, claims the new cell in coord at once and sets the glide going,
 * which OnUpdate carries on through Advance until the node arrives and the event fires.
 * MoveToCoord wraps this and passes the cell left behind to the follower. Enabled modules share
 * the list _walkers, through which they see each other's claimed cells. SetUp comes first, to
 * fetch the animator and put the node on its cell.
 */
#include "world/walking/NodeMoveModule.h"

#include <algorithm>
#include <array>

#include "engine/core/Engine.h"
#include "engine/templates/ComponentType.h"
#include "world/walking/Node.h"
#include "world/walking/NodeMoveAnimatorModule.h"

REGISTER_COMPONENT(NodeMoveModule);

// Compared with a dot product, so it stands for a distance of .00001.
static constexpr float kArrivedDistance = 1e-10f;  // squared

void NodeMoveModule::Describe(ComponentType& type) { type.Field("movementSpeed", &NodeMoveModule::movementSpeed); }

void NodeMoveModule::SetUp(Coord newCoord) {
    _moveAnimatorModule = object().Get<NodeMoveAnimatorModule>();
    collisionIgnoreLayers = ~NodeUtils::KInteractionLayerMask;
    SetCoord(newCoord);
}

void NodeMoveModule::SetCoord(Coord newCoord) {
    coord = newCoord;
    _targetPosition = Coord::GetPositionFromCoord(newCoord);
    _targetPosition.y = NodeUtils::GetGroundCollisionValue(_targetPosition);
    object().transform().SetPosition(_targetPosition);
}

void NodeMoveModule::ChangeDirection(eDirection newDirection) {
    direction = newDirection;
    Node::Face(object(), applyRotation ? newDirection : eDirection::DOWN);
    if (_moveAnimatorModule) _moveAnimatorModule->SetDirection(newDirection);
}

void NodeMoveModule::ChangeDirection(Coord newCoord) {
    // Measured from the present coord, so it has to run before coord changes; afterwards the
    // difference would be zero.
    ChangeDirection(Coord::GetDirectionFromCoord(newCoord - coord));
}

void NodeMoveModule::MoveToNextCoord(eDirection newDirection) {
    MoveToCoord(coord + Coord::GetCoordFromDirection(newDirection), false);
}

void NodeMoveModule::MoveToCoord(Coord newCoord, bool force) {
    if (isMoving && !force) return;
    // Saved before StepAside overwrites coord, because the follower goes to the cell left, not to
    // the one entered.
    const Coord left = coord;
    StepAside(newCoord);
    if (_aiFollowModule) _aiFollowModule->MoveToCoord(left);
}

void NodeMoveModule::StepAside(Coord newCoord) {
    ChangeDirection(newCoord);
    _targetPosition = Coord::GetPositionFromCoord(newCoord);
    _targetPosition.y = NodeUtils::GetGroundCollisionValue(_targetPosition);
    _startPosition = object().transform().position();
    isMoving = true;
    if (_moveAnimatorModule) _moveAnimatorModule->SetMoving(true);
    coord = newCoord;
    // Begins with the time that the step before has left of this frame, or with all of it: nobody stands still between
    // two steps, and each takes its time to the frame.
    const Clock& clock = Engine::Get().clock;
    // A step that ended in this frame at 1.2 hands on .2, and Advance(0) merely places the node
    // there. Otherwise the step starts at 0 and gets the whole delta.
    _elapsedTimeSinceMoveStarted = _endedInFrame == clock.frame ? _elapsedTimeSinceMoveStarted - 1 : 0;
    Advance(_endedInFrame == clock.frame ? 0 : clock.delta);
}

bool NodeMoveModule::IsCollidingInDirection(eDirection way) const {
    const Coord next = coord + Coord::GetCoordFromDirection(way);
    // Finds walkers that have claimed the next cell while their bodies may still be outside it,
    // where the collision test below could miss them.
    const bool isComing = std::ranges::any_of(_walkers, [&](const NodeMoveModule* other) {
        return other != this && other->isMoving && other->coord == next && !other->object().Get<NodeAIFollowModule>();
    });
    return isComing ||
           NodeUtils::IsCollidingInDirection(object().transform().position(), way, collisionIgnoreLayers);
}

bool NodeMoveModule::IsThereAWayAround(eDirection way) const {
    // Tries one side, then the other. If aside is RIGHT for the way UP, the steps are right, up,
    // up, left, which end two cells further on in the same column.
    return std::ranges::any_of(std::array{false, true}, [&](bool clockwise) {
        const eDirection aside = HelperMethods::GetNextDirection(way, clockwise);
        glm::vec3 place = object().transform().position();
        return std::ranges::all_of(
            std::array{aside, way, way, HelperMethods::GetOppositeDirection(aside)}, [&](eDirection step) {
                const bool isFree = !NodeUtils::IsCollidingInDirection(place, step, collisionIgnoreLayers);
                // Each step is tested from where the one before ended, so the order of the four
                // matters.
                place += HelperMethods::GetVector3FromDirection(step);
                return isFree;
            });
    });
}

bool NodeMoveModule::IsSharingCell() const {
    return std::ranges::any_of(_walkers, [this](const NodeMoveModule* other) {
        return other != this && other->coord == coord && !other->object().Get<NodeAIFollowModule>();
    });
}

// Followers count here, unlike in IsSharingCell, and a walker in mid-step counts for the cell it
// is heading to.
bool NodeMoveModule::IsTaken(Coord cell, const NodeMoveModule* exceptFor) {
    return std::ranges::any_of(
        _walkers, [&](const NodeMoveModule* other) { return other != exceptFor && other->coord == cell; });
}

void NodeMoveModule::SetAnimSpeedModifier(float modifier) {
    if (_moveAnimatorModule) _moveAnimatorModule->SetAnimationSpeed(modifier);
}

void NodeMoveModule::OnUpdate() {
    // Noted before Advance, which may end the step: in the update of the arrival this is still
    // true.
    wasMoving = isMoving;
    if (isMoving) Advance(Engine::Get().clock.delta);
}

void NodeMoveModule::Advance(float seconds) {
    // Counts in parts of a step, not in seconds: speed 2 with multiplier 1 and a delta of .1 adds
    // .2, so a step takes half a second.
    _elapsedTimeSinceMoveStarted += seconds * movementSpeed * _speedMultiplier;
    const float part = glm::clamp(_elapsedTimeSinceMoveStarted, 0.0f, 1.0f);
    const glm::vec3 place = _startPosition + (_targetPosition - _startPosition) * part;
    const glm::vec3 rest = _targetPosition - place;
    // Far from the origin rounding can leave a rest for ever.
    const bool hasArrived = part >= 1 || glm::dot(rest, rest) < kArrivedDistance;
    // Arrival sets the exact target, so that rounding does not add up over many steps.
    object().transform().SetPosition(hasArrived ? _targetPosition : place);
    if (!hasArrived) return;
    isMoving = false;
    _endedInFrame = Engine::Get().clock.frame;
    if (_moveAnimatorModule) _moveAnimatorModule->SetMoving(false);
    // Comes last because a listener may start the next step right here: isMoving is already false,
    // so the step is accepted, and _endedInFrame lets it take over the time left. The animator's
    // stop must come before that too, or it would undo the new start.
    OnMoveToCoordComplete(movementSpeed, _speedMultiplier);
}
