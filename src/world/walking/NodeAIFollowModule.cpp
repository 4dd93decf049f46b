#include "world/walking/NodeAIFollowModule.h"

#include "world/walking/NodeMoveModule.h"

void NodeAIFollowModule::SetUp() { _moveModule = object().Get<NodeMoveModule>(); }

void NodeAIFollowModule::MoveToCoord(Coord newCoord) {
    if (isEnabled() && _moveModule) _moveModule->MoveToCoord(newCoord, true);
}
