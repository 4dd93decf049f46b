/*
 * Gives encounter components access to their world's controller, UI and patience, using the
 * component itself as patience until SetUp supplies a world.
 */
#include "campaign/world/encounters/WorldEncounters.h"

#include "campaign/world/WorldController.h"
#include "campaign/world/WorldState.h"
#include "campaign/world/WorldUI.h"

Object& WorldEncounters::patience() { return _world ? _world->patience() : *this; }
WorldController& WorldEncounters::controller() const { return *object().Get<WorldController>(); }
WorldUI& WorldEncounters::ui() const { return *Ref(_world->worldUI()); }
