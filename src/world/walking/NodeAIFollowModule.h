#pragma once

#include "content/Coord.h"
#include "engine/core/SceneObject.h"

class NodeMoveModule;

// Pulls its node into every cell that the followed one leaves.
class NodeAIFollowModule : public Component {
public:
    // From now on the object walks behind the leader. Nobody bumps into it any more.
    static NodeAIFollowModule& Add(SceneObject& follower, NodeMoveModule& leader);

    void MoveToCoord(Coord newCoord);

private:
    Ref<NodeMoveModule> _moveModule;
};
