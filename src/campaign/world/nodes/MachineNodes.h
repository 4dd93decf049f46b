#pragma once

#include "campaign/world/nodes/AdvancedNode.h"

// A machine that sells surprises.
class GachaMachineNode : public AdvancedNode {
public:
    void OnCreate() override { _top = object().Find("Mesh/Top"); }
    void OnUpdate() override;

private:
    static constexpr float _kRotationSpeed = 60;
    Ref<SceneObject> _top;
};

// A table to make items on. What lies on it floats.
class CraftTableNode : public AdvancedNode {
public:
    void OnCreate() override;
};
