/*
 * Gives the sale its place in each world and opens the screen that fits its phase. SetPhase keeps
 * the phase for the next interaction and hands it to the move module, so both go by the same one.
 */
#include "multiplayer/world/nodes/MPZoraSaleNode.h"

#include "app/App.h"
#include "app/StateController.h"
#include "engine/templates/ComponentType.h"
#include "multiplayer/world/nodes/MPNodeZoraSaleMoveModule.h"

REGISTER_COMPONENT(MPZoraSaleNode);

// Dimensions count from 1: 1 gives (9, 86), 7 gives (18, 26), while 0 and 8 give nothing.
std::optional<Coord> MPZoraSaleNode::PlaceIn(int dimension) {
    static constexpr Coord kPlaces[] = {{9, 86}, {31, 21}, {70, 11}, {55, 25}, {74, 21}, {79, 35}, {18, 26}};
    if (dimension < 1 || dimension > std::ssize(kPlaces)) return {};
    return kPlaces[dimension - 1];
}

// In phases other than these two nothing opens.
void MPZoraSaleNode::Enter(eLTEPhase phase) {
    if (phase == eLTEPhase::ACTIVE) App::states->OpenAbove("MPZoraSaleRootState");
    if (phase == eLTEPhase::BUILD_UP) App::states->OpenAbove("MPZoraSaleBuildupState");
}

void MPZoraSaleNode::SetPhase(eLTEPhase newPhase) {
    _phase = newPhase;
    object().Get<MPNodeZoraSaleMoveModule>()->SetPhase(newPhase);
}

void MPZoraSaleNode::HandleInteractionRequest(MPWorldState&, MPWorldUI&) { Enter(_phase); }
