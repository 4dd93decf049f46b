#pragma once

#include "content/Coord.h"
#include "engine/core/SceneObject.h"

class NodeMoveModule;

// Pulls its node into every cell that the followed one leaves.
class NodeAIFollowModule : public Component {
public:
    void SetUp();
    void MoveToCoord(Coord newCoord);

private:
    Ref<NodeMoveModule> _moveModule;
};
