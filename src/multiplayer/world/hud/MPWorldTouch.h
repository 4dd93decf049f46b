#pragma once

#include "engine/core/Component.h"
#include "engine/ui/Pointer.h"

// Catches touches that no widget of the world's screen takes.
class MPWorldTouch : public Component, public PointerTarget {
public:
    Event<glm::vec2> TouchDownEvent;  // where, in parts of the picture from its lower left

    void OnPointerDown(const PointerEvent& event) override;
};
