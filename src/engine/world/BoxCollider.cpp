/*
 * Keeps a box's shape and calls Track on its object's transform when the box is switched on or
 * changes while running; switching it off takes it out of the ColliderGrid.
 */
#include "engine/world/BoxCollider.h"

#include "engine/templates/ComponentType.h"
#include "engine/world/ColliderGrid.h"

REGISTER_COMPONENT(BoxCollider);

void BoxCollider::Describe(ComponentType& type) {
    type.Field("isTrigger", &BoxCollider::isTrigger);
    type.Field("layer", &BoxCollider::layer);
    type.Field("size", &BoxCollider::SetSize);
    type.Field("center", &BoxCollider::SetCenter);
}

void BoxCollider::SetSize(glm::vec3 size) {
    _size = glm::max(size, glm::vec3(0));
    // A box that isn't running needs no call here, since OnEnable makes it later with the newest
    // shape.
    if (isRunning()) object().transform().Track();
}

void BoxCollider::SetCenter(glm::vec3 center) {
    _center = center;
    if (isRunning()) object().transform().Track();
}

void BoxCollider::OnEnable() {
    // Body compares this number to tell a box switched on again from one that stayed on.
    ++_timesEnabled;
    object().transform().Track();
}

void BoxCollider::OnDisable() { ColliderGrid::Get().Remove(*this); }
