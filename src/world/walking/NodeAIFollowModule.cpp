/*
 * Makes a node trail another one, cell by cell. The leader's move module hands each cell that it
 * leaves to MoveToCoord here, and the forced step that follows passes the node's own old cell on
 * to whoever comes next. OnUpdate adds a small offset of the visible children and, once the head
 * of the line has stood for a while, a step to a free cell nearby. First climbs the chain of
 * leaders to find that head. Add comes before all this, since it links both sides.
 */
#include "world/walking/NodeAIFollowModule.h"

#include <algorithm>

#include "engine/core/Engine.h"
#include "engine/world/BoxCollider.h"
#include "world/walking/NodeMoveModule.h"

NodeAIFollowModule& NodeAIFollowModule::Add(SceneObject& follower, NodeMoveModule& leader) {
    if (auto* body = follower.Get<BoxCollider>()) follower.Remove(*body);
    auto& added = follower.Add<NodeAIFollowModule>();
    added._moveModule = follower.Get<NodeMoveModule>();
    added._leader = &leader;
    // Sides alternate along the line: the first follower has 1, the one behind it -1, the next 1
    // again.
    if (const auto* ahead = leader.object().Get<NodeAIFollowModule>()) added._side = -ahead->_side;
    leader.SetFollowModule(&added);
    return added;
}

void NodeAIFollowModule::MoveToCoord(Coord newCoord) {
    // A step along the line brings its own direction, so the one remembered for a step aside is
    // dropped.
    _facing = eDirection::NONE;
    // Forced, because the leader is already on its way: a step refused here would leave a gap in
    // the line.
    if (isEnabled() && _moveModule) _moveModule->MoveToCoord(newCoord, true);
}

void NodeAIFollowModule::OnUpdate() {
    if (!_moveModule) return;
    LeanAside();
    const NodeMoveModule* first = First();
    if (!first || first->isMoving || _moveModule->isMoving) {
        _standing = 0;
        return;
    }
    // Comes only after the step aside has ended, and the exchange clears the memory so that the
    // old direction is restored once.
    if (_facing != eDirection::NONE) _moveModule->ChangeDirection(std::exchange(_facing, eDirection::NONE));
    _standing += Engine::Get().clock.delta;
    if (_standing < kPatience) return;
    // Starting again from 0 spaces the checks .3 seconds apart instead of making one in each
    // frame.
    _standing = 0;
    if (IsHidden(*first)) FindPlace(*first);
}

// Null while somebody in between is away.
const NodeMoveModule* NodeAIFollowModule::First() const {
    const NodeMoveModule* ahead = _leader.get();
    while (ahead && ahead->isRunning()) {
        const auto* follows = ahead->object().Get<NodeAIFollowModule>();
        if (!follows) return ahead;
        ahead = follows->_leader.get();
    }
    return nullptr;
}

bool NodeAIFollowModule::IsHidden(const NodeMoveModule& first) const {
    return _moveModule->coord == first.coord + Coord::GetCoordFromDirection(eDirection::UP) ||
           NodeMoveModule::IsTaken(_moveModule->coord, _moveModule.get());
}

// The nearest free cell around the first in line, but neither behind nor before that one.
void NodeAIFollowModule::FindPlace(const NodeMoveModule& first) {
    const auto nextTo = [](Coord cell, eDirection way) { return cell + Coord::GetCoordFromDirection(way); };
    const Coord middle = first.coord;
    const Coord unfit[] = {nextTo(middle, eDirection::UP), nextTo(middle, eDirection::DOWN),
                           nextTo(middle, first.direction)};
    // A breadth-first search: the list is both the queue and the record of visited cells, so the
    // first fit cell is the one with the fewest steps from the middle. An offset of (1, 1) adds up
    // to 2 and is within kReach, (2, 1) adds up to 3 and is not. If nothing fits, the node stays
    // where it is.
    std::vector<Coord> reached{middle};
    for (std::size_t i = 0; i < reached.size(); ++i) {
        // A copy, as push_back below may move the contents of the list.
        const Coord from = reached[i];
        glm::vec3 position = Coord::GetPositionFromCoord(from);
        position.y = first.object().transform().position().y;
        for (const eDirection way : {eDirection::UP, eDirection::RIGHT, eDirection::LEFT, eDirection::DOWN}) {
            const Coord cell = nextTo(from, way), away = cell - middle;
            if (std::abs(away.x) + std::abs(away.z) > kReach || std::ranges::count(reached, cell)) continue;
            if (NodeUtils::IsCollidingInDirection(position, way, _moveModule->collisionIgnoreLayers)) continue;
            // Entered before the test for unfit and taken cells, so that the search can still lead
            // through them to cells beyond.
            reached.push_back(cell);
            if (std::ranges::count(unfit, cell) || NodeMoveModule::IsTaken(cell)) continue;
            // Saved before StepAside, which turns the node towards the new cell.
            _facing = _moveModule->direction;
            return _moveModule->StepAside(cell);
        }
    }
}

// Whether it comes towards the first in line, or has just done so.
bool NodeAIFollowModule::IsPassing(const NodeMoveModule& first) const {
    const Coord way = Coord::GetCoordFromDirection(first.direction),
                own = Coord::GetCoordFromDirection(_moveModule->direction);
    const glm::vec3 apart = object().transform().position() - first.object().transform().position();
    // How far it is along the way of the first in line: half a cell in front gives .5, a full cell
    // behind gives -1. The limit of -.3 keeps it leaning until it is a little way past.
    const float ahead = apart.x * static_cast<float>(way.x) + apart.z * static_cast<float>(way.z);
    return first.isMoving && std::hypot(apart.x, apart.z) < kNear && (own + way == Coord::zero || ahead > -.3f);
}

void NodeAIFollowModule::LeanAside() {
    const bool isUpright = _moveModule->direction == eDirection::UP || _moveModule->direction == eDirection::DOWN;
    const NodeMoveModule* first = First();
    const glm::vec2 target(isUpright ? _side * kAside : 0, first && IsPassing(*first) ? kBehind : 0);
    if (_aside == target) return;
    // The most that each axis may change in this frame. With a delta of .1 that is .1 sideways and
    // .4 behind, so the full .42 takes just over a tenth of a second.
    const glm::vec2 step = glm::vec2(kAsideASecond, kBehindASecond) * Engine::Get().clock.delta;
    const glm::vec2 moved = glm::clamp(target, _aside - step, _aside + step) - _aside;
    _aside += moved;
    for (const char* part : {"Sprite", "Shadow"}) {
        SceneObject* seen = object().Find(part);
        if (!seen) continue;
        // Adds only the change, which keeps the offset that the part had before. The node's own
        // position, and with it the walking, is untouched.
        seen->transform().SetLocalPosition(seen->transform().localPosition() + glm::vec3(moved.x, 0, moved.y));
    }
}
