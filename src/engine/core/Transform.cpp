#include "engine/core/Transform.h"

#include <glm/gtc/matrix_transform.hpp>
#include <glm/gtx/euler_angles.hpp>

#include "engine/core/Engine.h"

glm::vec3 Transform::localPosition() const {
    return anchoring_ ? glm::vec3(AnchorPoint() + anchoring_->anchoredPosition, position_.z) : position_;
}

void Transform::SetLocalPosition(glm::vec3 position) {
    position_ = position;
    if (anchoring_) anchoring_->anchoredPosition = glm::vec2(position) - AnchorPoint();
    if (tracked_) ListAsMoved();
}

void Transform::SetAnchoredPosition(glm::vec2 position) {
    if (anchoring_) anchoring_->anchoredPosition = position;
    else position_ = {position, position_.z};
    if (tracked_) ListAsMoved();
}

void Transform::Track() {
    for (SceneObject* object = &object_; object; object = object->parent()) object->transform().tracked_ = true;
    ListAsMoved();
}

void Transform::ListAsMoved() {
    if (!std::exchange(listed_, true)) Engine::Get().moved_.push_back(&object_);
}

glm::mat4 Transform::LocalMatrix() const {
    const glm::vec3 position = localPosition();
    if (euler_ == glm::vec3(0)) {
        return {{scale_.x, 0, 0, 0}, {0, scale_.y, 0, 0}, {0, 0, scale_.z, 0}, {position, 1}};
    }
    const glm::vec3 angles = glm::radians(euler_);
    glm::mat4 matrix = glm::eulerAngleYXZ(angles.y, angles.x, angles.z);
    matrix[0] *= scale_.x;
    matrix[1] *= scale_.y;
    matrix[2] *= scale_.z;
    matrix[3] = {position, 1};
    return matrix;
}

glm::mat4 Transform::Matrix() const {
    glm::mat4 matrix = LocalMatrix();
    for (const SceneObject* parent = object_.parent(); parent; parent = parent->parent()) {
        matrix = parent->transform().LocalMatrix() * matrix;
    }
    return matrix;
}

glm::vec3 Transform::ToWorld(glm::vec3 local) const { return glm::vec3(Matrix() * glm::vec4(local, 1)); }
glm::vec3 Transform::ToLocal(glm::vec3 world) const { return glm::vec3(glm::inverse(Matrix()) * glm::vec4(world, 1)); }
glm::vec3 Transform::position() const { return glm::vec3(Matrix()[3]); }

void Transform::SetPosition(glm::vec3 position) {
    const SceneObject* parent = object_.parent();
    SetLocalPosition(parent ? parent->transform().ToLocal(position) : position);
}

glm::quat Transform::rotation() const {
    glm::quat rotation{1, 0, 0, 0};
    for (const SceneObject* object = &object_; object; object = object->parent()) {
        const glm::vec3 angles = glm::radians(object->transform().euler_);
        rotation = glm::quat_cast(glm::eulerAngleYXZ(angles.y, angles.x, angles.z)) * rotation;
    }
    return rotation;
}

void Transform::SetRotation(glm::quat rotation) {
    if (object_.parent()) rotation = glm::inverse(object_.parent()->transform().rotation()) * rotation;
    glm::vec3 angles;
    glm::extractEulerAngleYXZ(glm::mat4_cast(rotation), angles.y, angles.x, angles.z);
    SetLocalEuler(glm::degrees(angles));
}

glm::vec2 Transform::ParentSize() const {
    const SceneObject* parent = object_.parent();
    return parent && parent->transform().isWidget() ? parent->transform().size() : glm::vec2(0);
}

glm::vec2 Transform::AnchorPoint() const {
    const SceneObject* parent = object_.parent();
    if (!parent || !parent->transform().isWidget()) return glm::vec2(0);
    const Rect area = parent->transform().rect();
    return area.min() + area.size() * glm::mix(anchoring_->anchorMin, anchoring_->anchorMax, anchoring_->pivot);
}

glm::vec2 Transform::size() const {
    if (!anchoring_) return glm::vec2(0);
    const glm::vec2 span = anchoring_->anchorMax - anchoring_->anchorMin;
    return span == glm::vec2(0) ? anchoring_->sizeDelta : ParentSize() * span + anchoring_->sizeDelta;
}

void Transform::SetSize(glm::vec2 size) {
    anchoring_->sizeDelta = size - ParentSize() * (anchoring_->anchorMax - anchoring_->anchorMin);
}

Rect Transform::rect() const {
    const glm::vec2 whole = size();
    const glm::vec2 min = anchoring_ ? -whole * anchoring_->pivot : glm::vec2(0);
    return Rect::FromCorners(min, min + whole);
}
