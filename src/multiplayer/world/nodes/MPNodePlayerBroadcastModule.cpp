/*
 * Sends the player's cell and direction through the room's nodeSender when either changes, or
 * after two seconds without a send. What was sent last is kept for comparison, and the timer
 * stands still while there is no sender.
 */
#include "multiplayer/world/nodes/MPNodePlayerBroadcastModule.h"

#include "app/App.h"
#include "engine/core/Engine.h"
#include "multiplayer/world/nodes/MPNodeMoveModule.h"
#include "multiplayer/world/nodes/MPNodePlayerInputModule.h"
#include "net/NetworkController.h"
#include "net/NetworkRoomAPI.h"

void MPNodePlayerBroadcastModule::OnStart() {
    _moveModule = object().Get<MPNodeMoveModule>();
    _playerInputModule = object().Get<MPNodePlayerInputModule>();
}

void MPNodePlayerBroadcastModule::OnUpdate() {
    if (!App::net || !App::net->room->nodeSender) return;
    _forceSendTimer -= Engine::Get().clock.delta;
    // A turn is held back while the input module is still changing direction.
    const bool hasTurned = !_playerInputModule->isChangingDirection() && _moveModule->direction != _lastDirection;
    if (_moveModule->coord == _lastCoord && !hasTurned && _forceSendTimer > 0) return;
    _lastCoord = _moveModule->coord;
    _lastDirection = _moveModule->direction;
    _forceSendTimer = _kForceSendInterval;
    App::net->room->nodeSender->SendPosition(_lastCoord, _lastDirection, false);
}
