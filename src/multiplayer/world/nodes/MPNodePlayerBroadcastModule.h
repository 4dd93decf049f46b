#pragma once

#include "content/Coord.h"
#include "engine/core/SceneObject.h"

class MPNodeMoveModule;
class MPNodePlayerInputModule;

// Tells the others in the room where the player is: with each step as it begins, with each turn, and now and then.
class MPNodePlayerBroadcastModule : public Component {
public:
    void OnStart() override;
    void OnUpdate() override;

private:
    static constexpr float _kForceSendInterval = 2;  // seconds

    Ref<MPNodeMoveModule> _moveModule;
    Ref<MPNodePlayerInputModule> _playerInputModule;
    Coord _lastCoord;
    eDirection _lastDirection = eDirection::NONE;
    float _forceSendTimer = _kForceSendInterval;
};
