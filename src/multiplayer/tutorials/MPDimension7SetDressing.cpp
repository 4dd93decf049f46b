/*
 * Passes the player's node straight on to the story manager; the template has to supply that
 * manager, since Setup calls it at once.
 */
#include "multiplayer/tutorials/MPDimension7SetDressing.h"

#include "engine/templates/ComponentType.h"
#include "multiplayer/tutorials/BramblevoxFTUEManager.h"

REGISTER_COMPONENT(MPDimension7SetDressing);

void MPDimension7SetDressing::Describe(ComponentType& type) {
    type.Field("bramblevoxFtueManager", &MPDimension7SetDressing::bramblevoxFtueManager);
}

void MPDimension7SetDressing::Setup(MPUserNode& playerNode) { bramblevoxFtueManager->Setup(playerNode); }
