#pragma once

#include <string>

#include "engine/core/Component.h"
#include "engine/core/SceneObject.h"

class ComponentType;

// The floor of a room in which a story plays, with a carpet if there is one. People can walk on all of it.
class StoryFloor : public Component {
public:
    static void Describe(ComponentType& type);
    void OnCreate() override;

private:
    std::string _tiles;          // the asset with its pictures
    glm::vec2 _size{1};          // in cells
    glm::vec4 _carpet{0};        // from x, z on, so many cells wide and deep
};
