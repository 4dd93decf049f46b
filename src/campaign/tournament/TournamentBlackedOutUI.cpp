/*
 * Only registers the screen as a component; its texts are in the header.
 */
#include "campaign/tournament/TournamentBlackedOutUI.h"

#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(TournamentBlackedOutUI);
