#pragma once

#include <cmath>
#include <string>

#include "content/Direction.h"
#include "engine/core/Engine.h"
#include "engine/core/SceneObject.h"
#include "engine/templates/Templates.h"

// How nodes are made and placed beside each other.
namespace WorldPlaces {

// A new node from its template, named after it and ready to be set up, also while the world is hidden. Null if there is
// no such template.
template <class T>
T* Instantiate(const std::string& resource, SceneObject& parent) {
    SceneObject* object = resource.empty() ? nullptr : Templates::Instantiate(resource, &parent);
    if (!object) return nullptr;
    object->SetName(resource.substr(resource.rfind('/') + 1));
    object->Wake();
    return object->Get<T>();
}

// One cell behind somebody who faces that way.
inline glm::vec3 Behind(eDirection facing) { return -HelperMethods::GetVector3FromDirection(facing); }

// The quarter in which one place lies as seen from another.
inline eDirection DirectionTo(glm::vec3 from, glm::vec3 to) {
    return HelperMethods::GetDirectionFromAngle(glm::degrees(std::atan2(from.z - to.z, to.x - from.x)));
}

// Turn a part a little further every frame, by so many degrees a second: about its upright axis, or like a wheel.
inline void Spin(const Ref<SceneObject>& part, float speed) {
    if (!part) return;
    Transform& transform = part->transform();
    transform.SetLocalEuler(transform.localEuler() + glm::vec3(0, speed * Engine::Get().clock.delta, 0));
}
inline void Roll(const Ref<SceneObject>& part, float speed) {
    if (!part) return;
    Transform& transform = part->transform();
    transform.SetLocalEuler(transform.localEuler() + glm::vec3(0, 0, speed * Engine::Get().clock.delta));
}

}  // namespace WorldPlaces
