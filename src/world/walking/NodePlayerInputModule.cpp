/*
 * Each frame compares the held direction with the one the figure faces: a difference turns it, a
 * match walks it one cell. The pad only stores a direction, so every step starts in OnUpdate, and
 * without a move module found in SetUp nothing moves.
 */
#include "world/walking/NodePlayerInputModule.h"

#include "app/GameDefs.h"
#include "engine/core/Engine.h"
#include "engine/templates/ComponentType.h"
#include "world/walking/NodeMoveModule.h"

REGISTER_COMPONENT(NodePlayerInputModule);

void NodePlayerInputModule::SetUp() { _moveModule = object().Get<NodeMoveModule>(); }

void NodePlayerInputModule::OnUpdate() {
    if (!_moveModule) return;
    if (_isChangingDirection) {
        _changingDirectionCountdown -= Engine::Get().clock.delta;
        _isChangingDirection = _changingDirectionCountdown > 0;
    }
    if (_direction == eDirection::NONE) {
        _isChangingDirection = false;
        _pushedFor = 0;
        return;
    }
    if (_moveModule->isMoving) return;
    if (_direction != _moveModule->direction) {
        TurnedEvent();
        _pushedFor = 0;
        _moveModule->ChangeDirection(_direction);
        if (_isChangingDirection) return;
        // A standing figure turns and then waits .13 seconds, so a short tap only turns it; one
        // that was walking goes on into the new direction within the same frame.
        if (!_moveModule->wasMoving) {
            _isChangingDirection = true;
            _changingDirectionCountdown = _kDirectionChangeSpeed;
            return;
        }
    } else if (_isChangingDirection) {
        return;
    }
    // Time adds up only while the way is blocked; a free way, a turn or a released pad sets it
    // back to 0.
    if (!IsWayFree(_direction)) return void(_pushedFor += Engine::Get().clock.delta);
    _pushedFor = 0;
    _moveModule->MoveToNextCoord(_direction);
}

bool NodePlayerInputModule::IsWayFree(eDirection way) { return !_moveModule->IsCollidingInDirection(way); }

void NodePlayerInputModule::FaceBtnRun(bool active) {
    if (!_moveModule) return;
    _moveModule->SetSpeedMultiplier(active ? GameDefs::kPlayerRunSpeedModifier : 1);
    _moveModule->SetAnimSpeedModifier(active ? GameDefs::kPlayerRunAnimModifier : 1);
}

void NodePlayerInputModule::FaceBtnInteract() {
    SceneObject* met = _moveModule ? _moveModule->GetCollidingWithInteractionPoint() : nullptr;
    if (met) InteractedEvent(met);
}
