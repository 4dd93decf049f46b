/*
 * Sets a node's cell and then its facing, and passes a move on only if it is unlocked and leads
 * elsewhere.
 */
#include "multiplayer/world/nodes/MPNodeMoveModule.h"

#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(MPNodeMoveModule);

void MPNodeMoveModule::SetUp(Coord newCoord, eDirection newDirection) {
    NodeMoveModule::SetUp(newCoord);
    ChangeDirection(newDirection);
}

void MPNodeMoveModule::MoveToCoord(Coord newCoord, bool force) {
    if (!isMovementLocked && newCoord != coord) NodeMoveModule::MoveToCoord(newCoord, force);
}
