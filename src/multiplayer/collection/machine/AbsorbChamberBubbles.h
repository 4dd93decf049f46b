#pragma once

#include "engine/core/Component.h"

class ComponentType;

// A bubble that rises through its parent and begins anew at the bottom.
class AbsorbChamberBubbles : public Component {
public:
    static void Describe(ComponentType& type);

    float speed = 150;  // units a second
    float speedMult = 1;

    void OnUpdate() override;
};
