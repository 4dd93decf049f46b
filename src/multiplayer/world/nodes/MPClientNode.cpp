/*
 * Adds the id to the fields that MPNode takes from a template.
 */
#include "multiplayer/world/nodes/MPClientNode.h"

#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(MPClientNode);

void MPClientNode::Describe(ComponentType& type) {
    MPNode::Describe(type);
    type.Field("id", &MPClientNode::id);
}
