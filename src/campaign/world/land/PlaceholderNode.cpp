/*
 * Registers a component whose fields a template fills in; the id passes through a setter because
 * it lives in the shared record.
 */
#include "campaign/world/land/PlaceholderNode.h"

#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(PlaceholderNode);

void PlaceholderNode::Describe(ComponentType& type) {
    type.Field("id", &PlaceholderNode::SetID);
    type.Field("type", &PlaceholderNode::type);
    type.Field("initialDirection", &PlaceholderNode::initialDirection);
    type.Field("applyRotation", &PlaceholderNode::applyRotation);
}
