#pragma once

#include <functional>
#include <glm/vec2.hpp>

class SceneObject;

// Gives cells of a grid colliders, few and large ones. The first cell begins at the object's place.
struct CellBoxes {
    glm::ivec2 size{0};  // of the grid
    float bottom = 0, top = 1;
    int layer = 0;

    void Add(SceneObject& object, const std::function<bool(int x, int z)>& has) const;
};
