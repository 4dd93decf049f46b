/*
 * Turns an object's local position, angles and scale into places in the world and back. Matrices
 * aren't stored but multiplied up the parents on each call, so a change above shows at once. World
 * setters convert into the parent's space and store local values. With an anchoring, x and y
 * follow from the parent's rectangle, and changes of position on tracked objects are queued with
 * the engine.
 */
#include "engine/core/Transform.h"

#include <glm/gtc/matrix_transform.hpp>
#include <glm/gtx/euler_angles.hpp>

#include "engine/core/Engine.h"

glm::vec3 Transform::localPosition() const {
    // Of _position only z counts here; x and y are worked out anew, so the object follows when its
    // parent's size changes.
    return _anchoring ? glm::vec3(AnchorPoint() + _anchoring->anchoredPosition, _position.z) : _position;
}

void Transform::SetLocalPosition(glm::vec3 position) {
    _position = position;
    // The reverse of localPosition(), so that reading back gives the position just set.
    if (_anchoring) _anchoring->anchoredPosition = glm::vec2(position) - AnchorPoint();
    if (_tracked) ListAsMoved();
}

void Transform::SetAnchoredPosition(glm::vec2 position) {
    if (_anchoring) _anchoring->anchoredPosition = position;
    else _position = {position, _position.z};
    if (_tracked) ListAsMoved();
}

void Transform::Track() {
    // Parents are marked as well, because moving one of them moves this object too.
    for (SceneObject* object = &_object; object; object = object->parent()) object->transform()._tracked = true;
    ListAsMoved();
}

void Transform::ListAsMoved() {
    // While _listed is set, further moves add no second entry.
    if (!std::exchange(_listed, true)) Engine::Get()._moved.push_back(&_object);
}

glm::mat4 Transform::LocalMatrix() const {
    const glm::vec3 position = localPosition();
    // Without rotation the matrix is written directly; glm takes it column by column, so the
    // position comes last.
    if (_euler == glm::vec3(0)) {
        return {{_scale.x, 0, 0, 0}, {0, _scale.y, 0, 0}, {0, 0, _scale.z, 0}, {position, 1}};
    }
    const glm::vec3 angles = glm::radians(_euler);
    glm::mat4 matrix = glm::eulerAngleYXZ(angles.y, angles.x, angles.z);
    // Scaling the columns applies scale before rotation, along the object's own axes.
    matrix[0] *= _scale.x;
    matrix[1] *= _scale.y;
    matrix[2] *= _scale.z;
    matrix[3] = {position, 1};
    return matrix;
}

glm::mat4 Transform::Matrix() const {
    glm::mat4 matrix = LocalMatrix();
    for (const SceneObject* parent = _object.parent(); parent; parent = parent->parent()) {
        // Parents multiply from the left: a point passes through the nearest parent first and the
        // root last.
        matrix = parent->transform().LocalMatrix() * matrix;
    }
    return matrix;
}

glm::vec3 Transform::ToWorld(glm::vec3 local) const { return glm::vec3(Matrix() * glm::vec4(local, 1)); }
// Needs a matrix that can be inverted, so no scale in the chain may be zero.
glm::vec3 Transform::ToLocal(glm::vec3 world) const { return glm::vec3(glm::inverse(Matrix()) * glm::vec4(world, 1)); }
glm::vec3 Transform::position() const { return glm::vec3(Matrix()[3]); }

void Transform::SetPosition(glm::vec3 position) {
    const SceneObject* parent = _object.parent();
    SetLocalPosition(parent ? parent->transform().ToLocal(position) : position);
}

glm::quat Transform::rotation() const {
    glm::quat rotation{1, 0, 0, 0};
    for (const SceneObject* object = &_object; object; object = object->parent()) {
        const glm::vec3 angles = glm::radians(object->transform()._euler);
        rotation = glm::quat_cast(glm::eulerAngleYXZ(angles.y, angles.x, angles.z)) * rotation;
    }
    return rotation;
}

void Transform::SetRotation(glm::quat rotation) {
    // Takes the parents' share out, so that rotation() multiplies it back in.
    if (_object.parent()) rotation = glm::inverse(_object.parent()->transform().rotation()) * rotation;
    glm::vec3 angles;
    glm::extractEulerAngleYXZ(glm::mat4_cast(rotation), angles.y, angles.x, angles.z);
    SetLocalEuler(glm::degrees(angles));
}

glm::vec2 Transform::ParentSize() const {
    const SceneObject* parent = _object.parent();
    return parent && parent->transform().isWidget() ? parent->transform().size() : glm::vec2(0);
}

glm::vec2 Transform::AnchorPoint() const {
    const SceneObject* parent = _object.parent();
    if (!parent || !parent->transform().isWidget()) return glm::vec2(0);
    const Rect area = parent->transform().rect();
    // Measured from the parent's pivot, its local origin. With a parent from -100 to 100 and
    // anchors 0 and 1, pivot 0.5 gives 0 and pivot 0 gives -100.
    return area.min() + area.size() * glm::mix(_anchoring->anchorMin, _anchoring->anchorMax, _anchoring->pivot);
}

glm::vec2 Transform::size() const {
    if (!_anchoring) return glm::vec2(0);
    const glm::vec2 span = _anchoring->anchorMax - _anchoring->anchorMin;
    // Anchors that coincide give a fixed size. Otherwise it stretches: parent 200, anchors 0 and
    // 1, sizeDelta -20 give 180.
    return span == glm::vec2(0) ? _anchoring->sizeDelta : ParentSize() * span + _anchoring->sizeDelta;
}

void Transform::SetSize(glm::vec2 size) {
    // Solves size() for sizeDelta and needs an anchoring: asking for 180 in that case stores -20.
    _anchoring->sizeDelta = size - ParentSize() * (_anchoring->anchorMax - _anchoring->anchorMin);
}

Rect Transform::rect() const {
    const glm::vec2 whole = size();
    // The pivot lies at the local origin: width 100 with pivot 0.25 reaches from -25 to 75.
    const glm::vec2 min = _anchoring ? -whole * _anchoring->pivot : glm::vec2(0);
    return Rect::FromCorners(min, min + whole);
}
