#pragma once

#include "engine/core/Component.h"

class ComponentType;

// A bad contact: switches something off for moments, at random.
class Flicker : public Component {
public:
    static void Describe(ComponentType& type);

    Ref<Component> componentToFlick;
    float onMinTime = .8f, onMaxTime = .5f, offMinTime = .08f, offMaxTime = .08f;  // seconds

    void OnEnable() override;  // also when the world comes back

private:
    Steps Flick();

    Running _flicking;
};
