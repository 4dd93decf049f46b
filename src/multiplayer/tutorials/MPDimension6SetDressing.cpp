/*
 * Hangs the lighting template on the player, then hands the player to the story.
 */
#include "multiplayer/tutorials/MPDimension6SetDressing.h"

#include "engine/templates/ComponentType.h"
#include "engine/templates/Templates.h"
#include "multiplayer/tutorials/GutterGladeFTUEManager.h"
#include "multiplayer/world/nodes/MPUserNode.h"

REGISTER_COMPONENT(MPDimension6SetDressing);

void MPDimension6SetDressing::Describe(ComponentType& type) {
    type.Field("lighting", &MPDimension6SetDressing::_lighting);
    type.Field("gutterGladeFtueManager", &MPDimension6SetDressing::gutterGladeFtueManager);
}

void MPDimension6SetDressing::Setup(MPUserNode& playerNode) {
    // The light becomes a child of the player's object, so it goes wherever the player goes
    // without any code to move it.
    Templates::Instantiate(_lighting.path, &playerNode.object());
    gutterGladeFtueManager->Setup(playerNode);
}
