#pragma once

#include <glm/glm.hpp>

#include "engine/core/Component.h"
#include "engine/core/SceneObject.h"

class ComponentType;

// A box that rays hit and bodies meet. It moves, turns and grows with its object.
class BoxCollider : public Component {
public:
    static void Describe(ComponentType& type);
    BoxCollider() : Component(Collides) {}

    bool isTrigger = false;  // bodies walk through it and are told
    int layer = 0;           // 0 to 31

    // In the object's units, never negative.
    glm::vec3 size() const { return _size; }
    void SetSize(glm::vec3 size);
    glm::vec3 center() const { return _center; }
    void SetCenter(glm::vec3 center);

    void OnEnable() override;
    void OnDisable() override;

private:
    friend class ColliderGrid;
    friend class Body;

    glm::vec3 _size{1}, _center{0};

    // Its place in the world as the grid knows it.
    glm::mat4 _toBox{1};  // the box becomes a cube from -1 to 1
    glm::vec3 _low{0}, _high{0};
    glm::ivec4 _cells{0};  // from x, z to x, z
    bool _inGrid = false;
    int _timesEnabled = 0;
};
