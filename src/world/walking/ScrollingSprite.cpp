/*
 * Moves its object by speed times the frame's time and wraps each axis on its own, from one limit
 * to the other.
 */
#include "world/walking/ScrollingSprite.h"

#include "engine/core/Engine.h"
#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(ScrollingSprite);

void ScrollingSprite::Describe(ComponentType& type) {
    type.Field("speed", &ScrollingSprite::speed);
    type.Field("limitsMin", &ScrollingSprite::limitsMin);
    type.Field("limitsMax", &ScrollingSprite::limitsMax);
}

void ScrollingSprite::OnUpdate() {
    glm::vec3 place = object().transform().localPosition() + speed * Engine::Get().clock.delta;
    for (int axis = 0; axis < 3; ++axis) {
        // The overshoot is dropped: with limits -5 and 5, 5.2 becomes -5. An axis with both limits
        // 0 stays at 0.
        if (place[axis] < limitsMin[axis]) place[axis] = limitsMax[axis];
        else if (place[axis] > limitsMax[axis]) place[axis] = limitsMin[axis];
    }
    object().transform().SetLocalPosition(place);
}
