/*
 * Moves a node by countdown: when the time is up, OnUpdate turns it or sends it one step through
 * its NodeMoveModule, then sets the next wait. NORMAL mixes turns and steps, ERRATIC steps at a
 * short fixed interval, and EXHAUSTED rests until another state is set. FreeDirections narrows the
 * choice by home range and obstacles. SetUp must come first, because it fetches the move module.
 */
#include "world/walking/NodeAIWanderModule.h"

#include "engine/core/Choice.h"
#include "engine/core/Engine.h"
#include "engine/templates/ComponentType.h"
#include "world/walking/NodeMoveModule.h"

REGISTER_COMPONENT(NodeAIWanderModule);

void NodeAIWanderModule::Describe(ComponentType& type) {
    type.Field("moveCountdownMin", &NodeAIWanderModule::moveCountdownMin);
    type.Field("moveCountdownMax", &NodeAIWanderModule::moveCountdownMax);
}

void NodeAIWanderModule::SetUp(float countdownMin, float countdownMax, bool lockToDirection) {
    _moveModule = object().Get<NodeMoveModule>();
    _state = eNodeAIWanderState::NORMAL;
    _lockToDirection = lockToDirection;
    // A minimum of -1 or less leaves both limits alone, even if a maximum is given.
    if (countdownMin > -1) {
        moveCountdownMin = countdownMin;
        moveCountdownMax = countdownMax;
    }
    // Drawn from 0 and not from the minimum, so the first move can come sooner than later ones.
    _moveCountdown = Random::Float(0, moveCountdownMax);
}

void NodeAIWanderModule::StayNear(Coord home, int range) {
    _home = home;
    _homeRange = range;
}

bool NodeAIWanderModule::LeavesHome(eDirection way) const {
    if (!_homeRange) return false;
    // Measures the cell that the step would lead to, each axis by itself, so the home is a square:
    // range 2 allows offsets from -2 to 2 both ways.
    const Coord away = _moveModule->coord + Coord::GetCoordFromDirection(way) - _home;
    return std::abs(away.x) > *_homeRange || std::abs(away.z) > *_homeRange;
}

void NodeAIWanderModule::Wait(float seconds) {
    // Can only lengthen the wait: with 1 second left, asking for 3 gives 3; with 5 left it stays
    // 5.
    if (_state == eNodeAIWanderState::NORMAL) _moveCountdown = std::max(_moveCountdown, seconds);
}

void NodeAIWanderModule::MakeWay(eDirection way) {
    if (!isEnabled() || _state != eNodeAIWanderState::NORMAL || _lockToDirection || _moveModule->isMoving) return;
    const eDirection past = HelperMethods::GetOppositeDirection(way);
    std::vector aside = FreeDirections();
    std::erase_if(aside, [&](eDirection free) { return free == way || free == past; });
    // The way past the other one is the last resort and is taken without a look at obstacles or
    // the home range.
    _lastDirection = aside.empty() ? past : PickRandom(aside);
    _moveModule->MoveToNextCoord(_lastDirection);
    _moveCountdown = Random::Float(moveCountdownMin, moveCountdownMax);
}

void NodeAIWanderModule::SetStateNormal() {
    _state = eNodeAIWanderState::NORMAL;
    _moveCountdown = Random::Float(0, moveCountdownMax);
    _erraticMovementIgnoreDirection = eDirection::NONE;
}

void NodeAIWanderModule::SetStateErratic(eDirection direction, float moveDelay) {
    _state = eNodeAIWanderState::ERRATIC;
    _moveCountdown = moveDelay;
    // NONE keeps the direction given earlier, which holds until SetStateNormal clears it.
    if (direction != eDirection::NONE) _erraticMovementIgnoreDirection = direction;
}

void NodeAIWanderModule::OnUpdate() {
    if (_state == eNodeAIWanderState::EXHAUSTED || !_moveModule) return;
    _moveCountdown -= Engine::Get().clock.delta;
    if (_moveCountdown >= 0) return;
    if (_state == eNodeAIWanderState::ERRATIC) {
        StepInFreeDirection();
        _moveCountdown = _kErraticSeconds;
        return;
    }
    // The lock counts only here: the erratic branch has returned before it is looked at.
    if (_lockToDirection || Random::Int(0, 3) == 0) Turn();
    else StepInFreeDirection();
    _moveCountdown = Random::Float(moveCountdownMin, moveCountdownMax);
}

void NodeAIWanderModule::Turn() {
    _lastDirection = HelperMethods::GetRandomDirection(_lastDirection);
    _moveModule->ChangeDirection(_lastDirection);
}

void NodeAIWanderModule::StepInFreeDirection() {
    std::vector free = FreeDirections();
    // Dropped only while there is another choice, so a node in a dead end can still leave by its
    // one free way.
    if (_state == eNodeAIWanderState::ERRATIC && free.size() > 1) std::erase(free, _erraticMovementIgnoreDirection);
    if (free.empty()) return;
    _lastDirection = PickRandom(free);
    // Not forced: if a step is still under way it goes on, and the next try waits for the next
    // countdown.
    _moveModule->MoveToNextCoord(_lastDirection);
}

std::vector<eDirection> NodeAIWanderModule::FreeDirections() const {
    std::vector free(std::begin(kDirections), std::end(kDirections));
    std::erase_if(free, [this](eDirection way) {
        return LeavesHome(way) || _moveModule->IsCollidingInDirection(way);
    });
    return free;
}
