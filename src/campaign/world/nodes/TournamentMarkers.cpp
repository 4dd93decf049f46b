/*
 * Leaves standing one of two kinds of marked objects: below two defeated council members the open
 * ones destroy themselves on creation, from two on the locked ones do.
 */
#include "campaign/world/nodes/TournamentMarkers.h"

#include "engine/templates/ComponentType.h"
#include "profile/PlayerDefs.h"

REGISTER_COMPONENT(NodeTournamentLocked);
REGISTER_COMPONENT(NodeTournamentOpen);

bool NodeTournamentLocked::IsTournamentOpen() { return PlayerDefs::DefeatedCouncilMembers() >= 2; }

void NodeTournamentLocked::OnCreate() {
    if (IsTournamentOpen()) object().Destroy();
}

void NodeTournamentOpen::OnCreate() {
    if (!NodeTournamentLocked::IsTournamentOpen()) object().Destroy();
}
