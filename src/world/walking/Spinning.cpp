/*
 * Adds speed times the frame's time to the local Euler angles, so the turning does not depend on
 * the frame rate.
 */
#include "world/walking/Spinning.h"

#include "engine/core/Engine.h"
#include "engine/core/SceneObject.h"
#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(Spinning);

void Spinning::Describe(ComponentType& type) { type.Field("speed", &Spinning::speed); }

void Spinning::OnUpdate() {
    Transform& transform = object().transform();
    transform.SetLocalEuler(transform.localEuler() + speed * Engine::Get().clock.delta);
}
