#pragma once

#include "engine/core/Component.h"

class ComponentType;

// Raises its object and lowers it again, without end. Those that stand side by side do it one after the other.
class Bobbing : public Component {
public:
    static void Describe(ComponentType& type);

    float height = .2f;
    float seconds = 1;  // each way
    float pause = 0;    // before each way

    void OnCreate() override;
    void OnUpdate() override;

private:
    float _startY = 0;
};
