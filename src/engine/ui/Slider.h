#pragma once

#include "engine/core/Event.h"
#include "engine/ui/Image.h"
#include "engine/ui/Pointer.h"

// A value that a knob shows and a finger moves along the widget, from left to right or from bottom to top.
class Slider : public Component, public PointerTarget, public DragTarget {
public:
    static void Describe(ComponentType& type);

    Event<float> ChangedEvent;  // by a finger or by SetValue
    float min = 0, max = 1;
    bool wholeNumbers = false, vertical = false, interactable = true;
    Ref<SceneObject> knob;
    Ref<Image> filled;  // a filled image that shows the part reached

    float value() const { return _value; }
    void SetValue(float value);
    void ShowValue(float value);  // without an event

    void OnCreate() override { ShowValue(_value); }
    void OnPointerDown(const PointerEvent& event) override { Follow(event); }
    void OnDrag(const PointerEvent& event) override { Follow(event); }

private:
    void Follow(const PointerEvent& event);
    float _value = 0;
};
