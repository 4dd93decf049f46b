/*
 * Answers rays by refreshing the collider grid, visiting the colliders near the ray's bounds and
 * keeping the nearest hit; contacts are left to Body.
 */
#include "engine/world/Physics.h"

#include "engine/world/Body.h"
#include "engine/world/BoxCollider.h"
#include "engine/world/ColliderGrid.h"

std::optional<RayHit> Physics::Raycast(glm::vec3 origin, glm::vec3 direction, float distance, unsigned layers) {
    if (direction == glm::vec3(0) || distance <= 0) return {};
    ColliderGrid& grid = ColliderGrid::Get();
    grid.Refresh();
    // Its length is the distance, so the fraction that Meet returns also scales to the hit's
    // distance.
    const glm::vec3 way = glm::normalize(direction) * distance;
    BoxCollider* nearest = nullptr;
    float part = 1;
    grid.Visit(glm::min(origin, origin + way), glm::max(origin, origin + way), [&](BoxCollider& collider) {
        if (!(layers >> collider.layer & 1) || &collider == nearest || collider.object().isDestroyed()) return;
        const auto met = ColliderGrid::Meet(collider, origin, way);
        // `part` starts at 1, so a hit at the very end counts. Of equally near colliders the first
        // visited stays.
        if (!met || *met > part || (nearest && *met == part)) return;
        nearest = &collider;
        part = *met;
    });
    if (!nearest) return {};
    return RayHit{nearest, origin + way * part, distance * part};
}

void Physics::FindContacts() { Body::MeetAll(); }
