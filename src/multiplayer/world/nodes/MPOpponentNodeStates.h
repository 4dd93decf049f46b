#pragma once

#include "content/multiplayer/MPOpponentData.h"
#include "engine/core/SceneObject.h"

// The signs above somebody who is in a battle, or busy with a menu.
class MPOpponentNodeStates : public Component {
public:
    // Players know by themselves that they are busy.
    void SetState(eMPOpponentState state, bool isPlayer);

    void OnCreate() override;
    void OnUpdate() override;

private:
    static constexpr float kTurnsASecond = 1;

    Ref<SceneObject> _stateBattleObj, _stateOccupiedObj;
};
