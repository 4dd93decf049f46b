#pragma once

#include <glm/vec3.hpp>

#include "engine/core/Component.h"

class ComponentType;

// Keeps its widget above something in the world.
class FollowTransformUIObject : public Component {
public:
    static void Describe(ComponentType& type);

    Ref<SceneObject> targetTransform;
    glm::vec3 offsetByWorldUnits{0};

    void OnLateUpdate() override;
};
