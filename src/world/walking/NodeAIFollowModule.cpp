#include "world/walking/NodeAIFollowModule.h"

#include <algorithm>

#include "engine/core/Engine.h"
#include "engine/world/BoxCollider.h"
#include "world/walking/NodeMoveModule.h"

NodeAIFollowModule& NodeAIFollowModule::Add(SceneObject& follower, NodeMoveModule& leader) {
    if (auto* body = follower.Get<BoxCollider>()) follower.Remove(*body);
    auto& added = follower.Add<NodeAIFollowModule>();
    added._moveModule = follower.Get<NodeMoveModule>();
    if (const auto* ahead = leader.object().Get<NodeAIFollowModule>()) added._side = -ahead->_side;
    leader.SetFollowModule(&added);
    return added;
}

void NodeAIFollowModule::MoveToCoord(Coord newCoord) {
    if (isEnabled() && _moveModule) _moveModule->MoveToCoord(newCoord, true);
}

void NodeAIFollowModule::OnUpdate() {
    if (!_moveModule) return;
    const bool isUpright = _moveModule->direction == eDirection::UP || _moveModule->direction == eDirection::DOWN;
    const float target = _side * (_moveModule->IsSharingCell() ? kFarAside : isUpright ? kAside : 0);
    const float step = Engine::Get().clock.delta * kAside / kStepsAsideIn;
    if (_aside == target) return;
    _aside = std::clamp(target, _aside - step, _aside + step);
    for (const char* part : {"Sprite", "Shadow"}) {
        SceneObject* seen = object().Find(part);
        if (!seen) continue;
        const glm::vec3 place = seen->transform().localPosition();
        seen->transform().SetLocalPosition({_aside, place.y, place.z});
    }
}
