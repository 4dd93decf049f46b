/*
 * Turns a node's object about the vertical axis to match a direction. Changes of the initial
 * direction or of the rotation switch end in SetDirection, which takes a world direction. UP,
 * DOWN, LEFT and RIGHT as initial directions count relative to the parent, so they are translated
 * first, and the parent must already stand as it should.
 */
#include "world/walking/Node.h"

#include <cmath>

#include "engine/templates/ComponentType.h"

void Node::Describe(ComponentType& type) {
    type.Field("initialDirection", &Node::initialDirection);
    type.Field("applyRotation", &Node::applyRotation);
}

// The 90 degrees taken off here are added again in SetInitialDirection, so the two must change
// together.
static float YawOf(eDirection direction) { return HelperMethods::GetAngleFromDirection(direction) - 90; }

void Node::Face(SceneObject& object, eDirection direction) {
    object.transform().SetRotation(glm::angleAxis(glm::radians(YawOf(direction)), glm::vec3(0, 1, 0)));
}

void Node::SetUp(std::shared_ptr<NodeData>, eNodeInitialDirection startDirection, bool turnsObject) {
    SetInitialDirection(startDirection);
    SetApplyRotation(turnsObject);
}

void Node::SetDirection(eDirection value) { Face(object(), applyRotation ? value : eDirection::DOWN); }

void Node::SetInitialDirection(eNodeInitialDirection value) {
    initialDirection = value;
    const auto faceInParent = [this](eDirection direction) {
        Transform& transform = object().transform();
        // This rotation only serves to read the heading in the world; SetDirection replaces it.
        // Under a parent turned by 90 degrees, a local yaw of 0 gives ahead = (1, 0, 0), and
        // atan2(1, 0) is 90 degrees.
        transform.SetLocalEuler({0, YawOf(direction), 0});
        const glm::vec3 ahead = transform.rotation() * glm::vec3(0, 0, 1);
        SetDirection(HelperMethods::GetDirectionFromAngle(glm::degrees(std::atan2(ahead.x, ahead.z)) + 90));
    };
    switch (value) {
        case eNodeInitialDirection::FIXED_DOWN: return SetDirection(eDirection::DOWN);
        case eNodeInitialDirection::UP: return faceInParent(eDirection::UP);
        case eNodeInitialDirection::DOWN: return faceInParent(eDirection::DOWN);
        case eNodeInitialDirection::RIGHT: return faceInParent(eDirection::RIGHT);
        case eNodeInitialDirection::LEFT: return faceInParent(eDirection::LEFT);
        case eNodeInitialDirection::RANDOM: return SetDirection(HelperMethods::GetRandomDirection(eDirection::NONE));
    }
}

void Node::SetApplyRotation(bool value) {
    applyRotation = value;
    // Applies the initial direction again under the new switch; with RANDOM this draws a new one.
    SetInitialDirection(initialDirection);
}
