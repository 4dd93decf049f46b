#pragma once

#include "world/walking/NodeMoveModule.h"

// Walks a node of an online world. Tutorials can lock it.
class MPNodeMoveModule : public NodeMoveModule {
public:
    bool isMovementLocked = false;  // no step begins

    void SetUp(Coord newCoord, eDirection newDirection);
    // A cell's own neighbour or any other; to where it is already, it doesn't go.
    void MoveToCoord(Coord newCoord, bool force) override;
};
