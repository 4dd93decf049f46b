/*
 * Shakes the scale of the portal's "Parts" object, which has to exist.
 */
#include "multiplayer/world/nodes/MPPortalNode.h"

#include "engine/core/Tween.h"
#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(MPPortalNode);

void MPPortalNode::ShakePortal() { ShakeScale(*object().Find("Parts"), glm::vec3(.2f), 3, 3); }
