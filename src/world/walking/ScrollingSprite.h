#pragma once

#include "engine/core/SceneObject.h"

class ComponentType;

// Drifts along and begins anew at the other end, like a cloud.
class ScrollingSprite : public Component {
public:
    static void Describe(ComponentType& type);

    glm::vec3 speed{0}, limitsMin{0}, limitsMax{0};

    void OnUpdate() override;
};
