/*
 * Spaces hints by distance walked and by standing still. Rest marks the place, OnUpdate times the
 * walking and fires NextHintDueEvent once the player is free and far enough away.
 */
#include "multiplayer/world/prompts/PromptPace.h"

#include "engine/core/Engine.h"
#include "multiplayer/world/MPWorldController.h"
#include "multiplayer/world/MPWorldState.h"
#include "multiplayer/world/nodes/MPNodeMoveModule.h"

void PromptPace::OnStart() { ui().DialogueFinishedEvent.Add(this, &PromptPace::Rest); }

bool PromptPace::IsTimeForHints() const {
    if (!_hasArrived || IsPlayerOnTheWay()) return false;
    const MPUserNode* player = controller().player();
    return !_restPlace || (player && glm::distance(player->object().transform().position(), *_restPlace) >= kDistance);
}

void PromptPace::Rest() {
    _hasArrived = true;
    if (const MPUserNode* player = controller().player()) _restPlace = player->object().transform().position();
}

void PromptPace::OnUpdate() {
    const MPUserNode* player = controller().player();
    const float seconds = Engine::Get().clock.delta;
    _stoodFor = player && player->moveModule->isMoving ? 0 : _stoodFor + seconds;
    // A stop of .3 seconds still counts as walking; at .5 the walk is over and its time returns to
    // 0.
    _walkedFor = _stoodFor < kMoment ? _walkedFor + seconds : 0;
    if (!_restPlace || !IsPlayerFree() || !IsTimeForHints()) return;
    // Cleared first, so that the event fires once for each rest and a handler can call Rest to set
    // a new place.
    _restPlace.reset();
    NextHintDueEvent();
}
