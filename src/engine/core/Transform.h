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
    explicit Transform(SceneObject& object) : _object(object) {}

    glm::vec3 localPosition() const;
    void SetLocalPosition(glm::vec3 position);
    glm::vec3 localEuler() const { return _euler; }
    void SetLocalEuler(glm::vec3 degrees) {
        _euler = degrees;
        if (_tracked) ListAsMoved();
    }
    glm::vec3 localScale() const { return _scale; }
    void SetLocalScale(glm::vec3 scale) {
        _scale = scale;
        if (_tracked) ListAsMoved();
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
    bool isTracked() const { return _tracked; }

    // Widgets only. Everything in canvas units.
    bool isWidget() const { return _anchoring.has_value(); }
    const Anchoring& anchoring() const { return *_anchoring; }
    void SetAnchoring(const Anchoring& anchoring) { _anchoring = anchoring; }
    glm::vec2 anchoredPosition() const { return _anchoring ? _anchoring->anchoredPosition : glm::vec2(_position); }
    void SetAnchoredPosition(glm::vec2 position);
    glm::vec2 size() const;
    void SetSize(glm::vec2 size);  // whatever the anchors are
    Rect rect() const;             // around the pivot, in local units

private:
    friend class Engine;
    void ListAsMoved();
    glm::vec2 ParentSize() const;
    glm::vec2 AnchorPoint() const;  // in the parent's local units

    SceneObject& _object;
    glm::vec3 _position{0}, _euler{0}, _scale{1};
    std::optional<Anchoring> _anchoring;
    bool _tracked = false, _listed = false;
};
