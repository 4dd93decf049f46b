#pragma once

#include <glm/glm.hpp>
#include <glm/gtc/quaternion.hpp>
#include <optional>

#include "engine/core/Rect.h"

class SceneObject;

// How a widget hangs in its parent: anchors are parts of the parent's rectangle, sizeDelta is added to their distance.
struct Anchoring {
    glm::vec2 anchorMin{.5f}, anchorMax{.5f}, pivot{.5f};
    glm::vec2 anchoredPosition{0}, sizeDelta{100};
};

// Where a scene object is. Angles are degrees, turned about z, then x, then y; y is up and z goes into the screen.
class Transform {
public:
    explicit Transform(SceneObject& object) : object_(object) {}

    glm::vec3 localPosition() const;
    void SetLocalPosition(glm::vec3 position);
    glm::vec3 localEuler() const { return euler_; }
    void SetLocalEuler(glm::vec3 degrees) {
        euler_ = degrees;
        if (tracked_) ListAsMoved();
    }
    glm::vec3 localScale() const { return scale_; }
    void SetLocalScale(glm::vec3 scale) {
        scale_ = scale;
        if (tracked_) ListAsMoved();
    }

    glm::vec3 position() const;
    void SetPosition(glm::vec3 position);
    glm::quat rotation() const;
    void SetRotation(glm::quat rotation);

    glm::mat4 LocalMatrix() const;
    glm::mat4 Matrix() const;  // from this object to the world
    glm::vec3 ToWorld(glm::vec3 local) const;
    glm::vec3 ToLocal(glm::vec3 world) const;

    // From now on Engine::TakeMoved() tells whenever this object or one that it hangs on has moved; now it does so
    // once.
    void Track();
    bool isTracked() const { return tracked_; }

    // Widgets only. Everything in canvas units.
    bool isWidget() const { return anchoring_.has_value(); }
    const Anchoring& anchoring() const { return *anchoring_; }
    void SetAnchoring(const Anchoring& anchoring) { anchoring_ = anchoring; }
    glm::vec2 anchoredPosition() const { return anchoring_ ? anchoring_->anchoredPosition : glm::vec2(position_); }
    void SetAnchoredPosition(glm::vec2 position);
    glm::vec2 size() const;
    void SetSize(glm::vec2 size);  // whatever the anchors are
    Rect rect() const;             // around the pivot, in local units

private:
    friend class Engine;
    void ListAsMoved();
    glm::vec2 ParentSize() const;
    glm::vec2 AnchorPoint() const;  // in the parent's local units

    SceneObject& object_;
    glm::vec3 position_{0}, euler_{0}, scale_{1};
    std::optional<Anchoring> anchoring_;
    bool tracked_ = false, listed_ = false;
};
