#pragma once

#include <glm/glm.hpp>
#include <optional>

class BoxCollider;

struct RayHit {
    BoxCollider* collider;
    glm::vec3 point;
    float distance;
};

// Asks the world what stands where. Everything is seen at its place of this very moment.
class Physics {
public:
    static constexpr unsigned kAllLayers = ~0u;

    // The nearest collider, solid or trigger, that the ray enters. One that it starts in is not hit. Bit N of
    // `layers` stands for layer N.
    static std::optional<RayHit> Raycast(glm::vec3 origin, glm::vec3 direction, float distance,
                                         unsigned layers = kAllLayers);

    // Tells all bodies what they have met. The frame loop does this before the first-frame callbacks.
    static void FindContacts();
};
