/*
 * Narrows a collision trigger to the player's own node: objects without an MPOpponentNode and
 * other people's nodes are turned away.
 */
#include "multiplayer/world/nodes/TriggerForPlayerCollision.h"

#include "engine/templates/ComponentType.h"
#include "multiplayer/world/nodes/MPOpponentNode.h"

REGISTER_COMPONENT(TriggerForPlayerCollision);

bool TriggerForPlayerCollision::CountsFor(const SceneObject& other) const {
    const auto* somebody = other.Get<MPOpponentNode>();
    return somebody && somebody->IsThePlayer();
}
