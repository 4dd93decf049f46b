/*
 * Switches the battle and occupied signs to match a state, and turns the occupied one on each
 * update.
 */
#include "multiplayer/world/nodes/MPOpponentNodeStates.h"

#include "engine/templates/ComponentType.h"
#include "world/walking/WorldPlaces.h"

REGISTER_COMPONENT(MPOpponentNodeStates);

void MPOpponentNodeStates::OnCreate() {
    _stateBattleObj = object().Find("Battle");
    _stateOccupiedObj = object().Find("Occupied");
    // NONE matches neither sign, so both start hidden.
    SetState(eMPOpponentState::NONE, false);
}

// At one turn a second this passes -360.
void MPOpponentNodeStates::OnUpdate() { WorldPlaces::Roll(_stateOccupiedObj, -360 * kTurnsASecond); }

void MPOpponentNodeStates::SetState(eMPOpponentState state, bool isPlayer) {
    if (_stateBattleObj) _stateBattleObj->SetActive(state == eMPOpponentState::BATTLE);
    if (_stateOccupiedObj) _stateOccupiedObj->SetActive(state == eMPOpponentState::OCCUPIED && !isPlayer);
}
