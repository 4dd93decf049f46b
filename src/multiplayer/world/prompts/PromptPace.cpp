#include "multiplayer/world/prompts/PromptPace.h"

#include "multiplayer/world/MPWorldController.h"
#include "multiplayer/world/MPWorldState.h"

void PromptPace::OnStart() { ui().DialogueFinishedEvent.Add(this, &PromptPace::Rest); }

bool PromptPace::IsTimeForHints() const {
    if (!_hasArrived) return false;
    const MPUserNode* player = controller().player();
    return !_restPlace || (player && glm::distance(player->object().transform().position(), *_restPlace) >= kDistance);
}

void PromptPace::Rest() {
    _hasArrived = true;
    if (const MPUserNode* player = controller().player()) _restPlace = player->object().transform().position();
}

void PromptPace::OnUpdate() {
    if (!_restPlace || !IsPlayerFree() || !IsTimeForHints()) return;
    _restPlace.reset();
    NextHintDueEvent();
}
