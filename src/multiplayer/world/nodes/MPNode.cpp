/*
 * Gives a node its place, facing, interaction point and forced walks. With a moveModule, cell and
 * direction are read from it; without one they come from the transform and initialDirection. A
 * subclass that walks adds its module through SetUpCharacterMoveModule. One coroutine at a time
 * carries a forced walk, since each start stops the one before.
 */
#include "multiplayer/world/nodes/MPNode.h"

#include "app/App.h"
#include "app/AudioController.h"
#include "engine/templates/ComponentType.h"
#include "multiplayer/world/nodes/MPNodeCharacterMoveModule.h"
#include "world/walking/Node.h"

void MPNode::Describe(ComponentType& type) {
    type.Field("interactionType", &MPNode::interactionType);
    type.Field("initialDirection", &MPNode::initialDirection);
    type.Field("sfxInteract", &MPNode::_sfxInteract);
    type.Field("sfxInteractVolume", &MPNode::_sfxInteractVolume);
}

void MPNode::SetUp() { _interactionPoint = object().Find("InteractionPoint"); }

void MPNode::EnableInteraction(bool isEnabled) {
    if (_interactionPoint) _interactionPoint->SetActive(isEnabled);
}

void MPNode::InteractionFinished(bool) {
    if (!_sfxInteract.empty()) App::sound->PlaySFX(_sfxInteract, _sfxInteractVolume);
}

// ---- Place and facing

Coord MPNode::CoordOfPlace() const { return Coord::GetCoordFromPosition(object().transform().position()); }
Coord MPNode::GetCoord() const { return moveModule ? moveModule->coord : CoordOfPlace(); }
eDirection MPNode::GetDirection() const { return moveModule ? moveModule->direction : initialDirection; }

void MPNode::SetDirection(eDirection direction) {
    if (moveModule) moveModule->ChangeDirection(direction);
    else Node::Face(object(), initialDirection);
}

void MPNode::ManualGroundCollisionUpdate() {
    const glm::vec3 place = object().transform().position();
    object().transform().SetPosition({place.x, NodeUtils::GetGroundCollisionValue(place), place.z});
}

MPNodeCharacterMoveModule* MPNode::SetUpCharacterMoveModule(const std::string& assetId) {
    auto* character = object().Get<MPNodeCharacterMoveModule>();
    // Without the component, moveModule is left as it was.
    if (!character) return nullptr;
    // The cell is read from the transform, so the object has to be placed before this.
    character->SetUp(CoordOfPlace(), initialDirection, assetId);
    moveModule = character;
    return character;
}

NodeAIFollowModule& MPNode::AddModuleFollow(MPNodeMoveModule& moveModuleToFollow) {
    return NodeAIFollowModule::Add(object(), moveModuleToFollow);
}

// ---- Forced moves

Running MPNode::StartForceMove(Coord targetCoord) {
    StopForceMove();
    return _forceMoveCo = Start(ForceMoveCo(targetCoord));
}

Running MPNode::StartForceMoveInDirection(eDirection direction, int distance) {
    StopForceMove();
    return _forceMoveCo = Start(ForceMoveInDirectionCo(direction, distance));
}

void MPNode::StopForceMove() {
    _forceMoveCo.Stop();
    // A stopped coroutine doesn't reach the line that clears the flag, so it is cleared here.
    isForcedMoving = false;
}

Steps MPNode::ForceMoveCo(Coord targetCoord) {
    while (moveModule && moveModule->coord != targetCoord) {
        const Coord before = moveModule->coord;
        // The direction is worked out anew from the cell reached, so a step that didn't happen is
        // simply tried again.
        co_await ForceMoveInDirectionCo(Coord::GetDirectionFromCoord(targetCoord - before), 1);
        // A step that went nowhere may have returned without waiting; without this pause the loop
        // could spin forever within one frame.
        if (moveModule && moveModule->coord == before) co_await NextFrame();  // locked
    }
}

Steps MPNode::ForceMoveInDirectionCo(eDirection direction, int distance) {
    if (!moveModule) co_return;
    // A step already under way is finished first, and each new one is waited for, so that they
    // don't overlap.
    isForcedMoving = true;
    while (moveModule->isMoving) co_await NextFrame();
    for (int step = 0; step < distance; ++step) {
        moveModule->MoveToNextCoord(direction);
        while (moveModule->isMoving) co_await NextFrame();
    }
    isForcedMoving = false;
}
