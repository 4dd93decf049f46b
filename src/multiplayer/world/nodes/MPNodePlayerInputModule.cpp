/*
 * Decides whether the player may step, and lets them through people after .2 seconds of pushing.
 * Turning, or finding the way free, starts the count anew.
 */
#include "multiplayer/world/nodes/MPNodePlayerInputModule.h"

#include "engine/core/Engine.h"
#include "engine/templates/ComponentType.h"
#include "world/walking/NodeMoveModule.h"

REGISTER_COMPONENT(MPNodePlayerInputModule);

void MPNodePlayerInputModule::OnCreate() { TurnedEvent.Add(this, &MPNodePlayerInputModule::StopPushing); }

bool MPNodePlayerInputModule::IsWayFree(eDirection way) {
    const glm::vec3 place = _moveModule->object().transform().position();
    const unsigned layers = _moveModule->collisionIgnoreLayers;
    const bool isSomebodyThere = NodeUtils::IsCollidingWithUserOrBot(place, way, layers);
    if (isSomebodyThere && collisionBreakTimer < _kCollisionBreakLimit) {
        // With calls .03 seconds apart, seven are refused and the eighth gets past.
        collisionBreakTimer += Engine::Get().clock.delta;
        return false;
    }
    // People are masked out here, but the other layers still block.
    if (NodeUtils::IsCollidingInDirection(place, way, layers & ~NodeUtils::KPeopleLayerMask)) return false;
    StopPushing();
    return true;
}
