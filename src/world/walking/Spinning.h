#pragma once

#include <glm/vec3.hpp>

#include "engine/core/Component.h"

class ComponentType;

// Turns its object without end, by so many degrees a second about each axis.
class Spinning : public Component {
public:
    static void Describe(ComponentType& type);

    glm::vec3 speed{0};

    void OnUpdate() override;
};
