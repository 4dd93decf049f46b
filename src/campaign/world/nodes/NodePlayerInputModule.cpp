/*
 * Turns the held direction and the face buttons into turns, steps and interactions of the move
 * module. A standing figure first only turns, and a short countdown has to pass before it walks,
 * so a tap changes where it looks without a step. A figure already walking turns and goes on
 * without that pause. SetUp must come first, since without a move module the input does nothing.
 */
#include "campaign/world/nodes/NodePlayerInputModule.h"

#include "app/GameDefs.h"
#include "campaign/world/nodes/AdvancedNode.h"
#include "engine/core/Engine.h"
#include "engine/templates/ComponentType.h"
#include "profile/SaveDataController.h"
#include "services/Telemetry.h"

REGISTER_COMPONENT(NodePlayerInputModule);

void NodePlayerInputModule::SetUp() { _moveModule = object().Get<NodeMoveModule>(); }

void NodePlayerInputModule::OnUpdate() {
    if (!_moveModule) return;
    if (_isChangingDirection) {
        _changingDirectionCountdown -= Engine::Get().clock.delta;
        _isChangingDirection = _changingDirectionCountdown > 0;
    }
    if (_direction == eDirection::NONE) {
        // Letting go drops the countdown, so a new press in the direction it already faces walks
        // at once.
        _isChangingDirection = false;
        return;
    }
    if (_moveModule->isMoving) return;
    if (_direction != _moveModule->direction) {
        RememberFirstMove();
        _moveModule->ChangeDirection(_direction);
        // Another turn during the countdown changes the view but doesn't start the countdown
        // again.
        if (_isChangingDirection) return;
        if (!_moveModule->wasMoving) {
            _isChangingDirection = true;
            _changingDirectionCountdown = _kDirectionChangeSpeed;
            return;
        }
    } else if (_isChangingDirection) {
        return;
    }
    // Reached when it already faces the way and no countdown runs, or when it turned while
    // walking.
    if (!_moveModule->IsCollidingInDirection(_direction)) _moveModule->MoveToNextCoord(_direction);
}

void NodePlayerInputModule::RememberFirstMove() {
    auto& saveData = SaveDataController::Get();
    if (saveData.player.hasPlayerMovedBefore) return;
    Telemetry::Log("new_user.tutorial_initial_d_pad_input", {{"game_mode", "CAMPAIGN"}});
    // Saved with the player, so the first move is logged once and not again in later sessions.
    saveData.player.hasPlayerMovedBefore = true;
    saveData.Save(eSaveDataType::PLAYER);
}

void NodePlayerInputModule::FaceBtnRun(bool active) {
    if (!_moveModule) return;
    _moveModule->SetSpeedMultiplier(active ? GameDefs::kPlayerRunSpeedModifier : 1);
    _moveModule->SetAnimSpeedModifier(active ? GameDefs::kPlayerRunAnimModifier : 1);
}

void NodePlayerInputModule::FaceBtnInteract() {
    AdvancedNode* node = _moveModule ? _moveModule->GetCollidingWithInteractionPoint() : nullptr;
    if (node && !node->IsMoving()) InteractedEvent(node);
}
