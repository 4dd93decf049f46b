/*
 * Makes a figure follow the cells that placement messages report. ApplyPlacementDataToQueue turns
 * each message into a queue of cells, and OnUpdate takes one from it when the figure stands still
 * and any pause is over. Gaps are filled from the history in the message; where no connected way
 * is found, the figure jumps. SetUp must run first, since both use _moveModule.
 */
#include "multiplayer/world/nodes/MPNodeUdpPlacementModule.h"

#include "engine/core/Engine.h"
#include "multiplayer/world/nodes/MPNodeMoveModule.h"
#include "multiplayer/world/nodes/MPUserNode.h"

void MPNodeUdpPlacementModule::SetUp() {
    _moveModule = object().Get<MPNodeMoveModule>();
    _userNode = object().Get<MPUserNode>();
}

void MPNodeUdpPlacementModule::ApplyPlacementDataToQueue(const MPNodePlacementData& placement) {
    const Coord here = _moveModule->coord, there = placement.coord;
    _lastDirection = placement.direction;
    if (there == here) {
        _coordsQueue.clear();
        return UpdateMoveSpeedMultiplier();  // nobody hurries who has arrived
    }
    // A neighbour is one step away, so whatever was queued before is dropped.
    if (there.IsEdgeAdjacent(here)) {
        _coordsQueue = {there};
        return;
    }
    _coordsQueue = TryJoinQueueWithHistory(there, placement.coordHistory);
    ValidateMoveQueue();
    // Either no join was found or trimming cut off the start; the newest cell alone then makes
    // MoveToNextCoord jump.
    if (!_coordsQueue.empty() && _coordsQueue.front().IsEdgeAdjacent(here)) return;
    _coordsQueue = {there};
    _lastCoordHistory = placement.coordHistory;
}

MPNodeUdpPlacementModule::Queue MPNodeUdpPlacementModule::TryJoinQueueWithHistory(
    Coord newCoord, const std::vector<Coord>& coordHistory) const {
    std::vector<Coord> way{_moveModule->coord}, history{newCoord};
    way.insert(way.end(), _coordsQueue.begin(), _coordsQueue.end());
    history.insert(history.end(), coordHistory.begin(), coordHistory.end());
    // History runs from newest to oldest, and the newest cell that touches the known way wins.
    // From (0, 0) with an empty queue, a message for (3, 0) with history (2, 0), (1, 0) joins at
    // (1, 0) and gives (1, 0), (2, 0), (3, 0).
    for (auto told = history.begin(); told != history.end(); ++told) {
        const auto touched = std::ranges::find_if(
            way, [&](Coord cell) { return cell == *told || cell.IsEdgeAdjacent(*told); });
        if (touched == way.end()) continue;
        Queue joined(way.begin() + 1, touched + 1);
        // A cell found in both is already in the first part and mustn't be added twice.
        const bool isKept = *touched == *told;
        joined.insert(joined.end(), std::make_reverse_iterator(told + (isKept ? 0 : 1)), history.rend());
        return joined;
    }
    return {};
}

void MPNodeUdpPlacementModule::ValidateMoveQueue() {
    if (!_coordsQueue.empty() && _coordsQueue.front() == _moveModule->coord) _coordsQueue.pop_front();
    Queue tail;
    // Built from the end, so that the newest cells survive a gap or the limit.
    for (auto cell = _coordsQueue.rbegin(); cell != _coordsQueue.rend(); ++cell) {
        if (!tail.empty() && *cell == tail.front()) continue;
        if (tail.size() == _kMaxCatchupCoords || (!tail.empty() && !cell->IsEdgeAdjacent(tail.front()))) break;
        tail.push_front(*cell);
    }
    _coordsQueue = std::move(tail);
}

void MPNodeUdpPlacementModule::OnUpdate() {
    if (_moveModule->isMoving) {
        _sinceStep = 0;
        return;
    }
    const float seconds = Engine::Get().clock.delta;
    _sinceStep += seconds;
    if (_coordsQueue.empty()) {
        _standstill = 0;
        if (_lastDirection != eDirection::NONE && _lastDirection != _moveModule->direction)
            _moveModule->ChangeDirection(_lastDirection);
        return;
    }
    _standstill += seconds;
    // A cell that comes soon after a step is walked at once. After a longer rest _standstill has
    // to build up first, which leaves time for more cells to arrive.
    if (_sinceStep >= kShortPause && _standstill < _kMoveFromStandstillDelay) return;
    _standstill = 0;
    MoveToNextCoord();
}

void MPNodeUdpPlacementModule::MoveToNextCoord() {
    const Coord next = _coordsQueue.front();
    _coordsQueue.pop_front();
    UpdateMoveSpeedMultiplier();
    if (next.IsEdgeAdjacent(_moveModule->coord)) return _moveModule->MoveToCoord(next, false);
    _moveModule->SetCoord(next);
    _moveModule->ChangeDirection(_lastDirection);
    SnapFollowingNodesEvent(_lastCoordHistory);
}

void MPNodeUdpPlacementModule::UpdateMoveSpeedMultiplier() {
    if (!_userNode) return;
    // Counted after the pop: with one cell left haste is 0 and the speed 1; with three it is 1
    // plus three times _kMovementSpeedModifierPerCoord, with the added part capped.
    const float left = static_cast<float>(_coordsQueue.size());
    // The last cell stays in store: whoever used it up would stop at the next message that gets lost.
    const float haste = left > 1 ? std::min(_kMaxMovementSpeedModifier, _kMovementSpeedModifierPerCoord * left) : 0;
    _userNode->SetRunningSmokeActive(haste > 0);
    _userNode->SetRunningActive(haste > 0, haste + 1);
}
