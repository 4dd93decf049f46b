#include "world/walking/NodeAIFollowModule.h"

#include "engine/world/BoxCollider.h"
#include "world/walking/NodeMoveModule.h"

NodeAIFollowModule& NodeAIFollowModule::Add(SceneObject& follower, NodeMoveModule& leader) {
    if (auto* body = follower.Get<BoxCollider>()) follower.Remove(*body);
    auto& added = follower.Add<NodeAIFollowModule>();
    added._moveModule = follower.Get<NodeMoveModule>();
    leader.SetFollowModule(&added);
    return added;
}

void NodeAIFollowModule::MoveToCoord(Coord newCoord) {
    if (isEnabled() && _moveModule) _moveModule->MoveToCoord(newCoord, true);
}
