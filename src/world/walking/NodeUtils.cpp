/*
 * Looks around a grid position with two kinds of ray: one at eye height along a direction, for
 * obstacles and things to face, and one straight down, for ground.
 */
#include "world/walking/NodeUtils.h"

#include <cmath>

#include "engine/world/BoxCollider.h"
#include "engine/world/Physics.h"

static constexpr float kEyeHeight = .9f;

static std::optional<RayHit> LookAhead(glm::vec3 position, eDirection way, float distance, unsigned layers) {
    const glm::vec3 eye = position + glm::vec3(0, kEyeHeight, 0);
    return Physics::Raycast(eye, HelperMethods::GetVector3FromDirection(way), distance, layers);
}

static std::optional<RayHit> FindGround(glm::vec3 position) {
    // The ray runs from height 10 down to -10, whatever the height of the position itself.
    return Physics::Raycast({position.x, 10, position.z}, {0, -1, 0}, 20, NodeUtils::KSegmentLayerMask);
}

bool NodeUtils::IsCollidingInDirection(glm::vec3 position, eDirection way, unsigned layers) {
    return LookAhead(position, way, 1, layers) || !FindGround(position + HelperMethods::GetVector3FromDirection(way));
}

bool NodeUtils::IsCollidingWithUserOrBot(glm::vec3 position, eDirection way, unsigned layers) {
    const auto hit = LookAhead(position, way, 1, layers);
    return hit && (1u << hit->collider->layer & KPeopleLayerMask);
}

// A trigger that begins in between hides nobody: of two wild Kibbos in a row, the second one's does.
SceneObject* NodeUtils::GetCollidingWithInteractionPoint(glm::vec3 position, eDirection way) {
    float distance = 1;
    while (const auto hit = LookAhead(position, way, distance, KInteractionLayerMask)) {
        if (!hit->collider->isTrigger) return hit->collider->object().parent();
        // The total reach stays one cell: after a trigger at .3 the next ray starts .301 further
        // on with .699 left. The extra .001 puts its start beyond the surface just hit.
        const float passed = hit->distance + .001f;
        position += HelperMethods::GetVector3FromDirection(way) * passed;
        distance -= passed;
    }
    return nullptr;
}

int NodeUtils::GetCollidingDistanceInDirection(glm::vec3 position, eDirection way, int distance, unsigned layers) {
    const auto hit = LookAhead(position, way, static_cast<float>(distance), layers);
    // A hit at 2.5 gives 2, and one closer than a whole cell gives 0, which differs from the -1
    // for no hit.
    return hit ? static_cast<int>(std::floor(hit->distance)) : -1;
}

float NodeUtils::GetGroundCollisionValue(glm::vec3 position) {
    const auto hit = FindGround(position);
    return hit ? hit->point.y : 0;
}
