/*
 * Moves its object along a cosine curve, measured from the height it had when created. The height
 * follows from the clock alone, so no error adds up from frame to frame.
 */
#include "world/walking/Bobbing.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "engine/core/Engine.h"
#include "engine/core/SceneObject.h"
#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(Bobbing);

void Bobbing::Describe(ComponentType& type) {
    type.Field("height", &Bobbing::height);
    type.Field("seconds", &Bobbing::seconds);
    type.Field("pause", &Bobbing::pause);
}

void Bobbing::OnCreate() { _startY = object().transform().localPosition().y; }

void Bobbing::OnUpdate() {
    Transform& transform = object().transform();
    const float way = pause + seconds,
                time = static_cast<float>(Engine::Get().clock.time) + transform.position().x * .7f;
    const float part = std::clamp((std::fmod(time, way) - pause) / seconds, 0.0f, 1.0f);
    const float eased = (1 - std::cos(part * std::numbers::pi_v<float>)) / 2;
    // With pause 1 and seconds 2 a way takes 3: at time 2 it is halfway up, at 5 halfway down.
    const bool isRising = std::fmod(time, 2 * way) < way;
    glm::vec3 place = transform.localPosition();
    place.y = _startY + height * (isRising ? eased : 1 - eased);
    transform.SetLocalPosition(place);
}
