#pragma once

#include "engine/core/Component.h"

class ComponentType;

// Hides what is below its widget but outside of its rectangle, or outside the picture on the same widget.
class Mask : public Component {
public:
    static void Describe(ComponentType& type);
    Mask() : Component(Clip) {}

    bool byPicture = false;
    bool showPicture = true;
};
