#pragma once

#include <memory>

#include "engine/core/Event.h"
#include "engine/ui/Image.h"
#include "engine/ui/Pointer.h"

// A widget that can be pressed. Its picture changes with its state, and its face sinks while a finger is on it.
class Button : public Component, public PointerTarget {
public:
    static void Describe(ComponentType& type);

    bool interactable = true;
    Callback<> pressed;  // set in templates
    Event<> PressedEvent;
    std::shared_ptr<const Sprite> pressedSprite, disabledSprite;
    Ref<Image> image;       // the one on the same widget, unless set
    Ref<SceneObject> face;  // what stands on the button, such as its label

    // Switched on, and no group above forbids it.
    bool isInteractable() const;
    void SetInteractable(bool value) { interactable = value; }
    // What a click does.
    void Press();

    void OnCreate() override;
    void OnUpdate() override { ShowState(); }
    void OnDisable() override;
    void OnPointerDown(const PointerEvent&) override;
    void OnPointerUp(const PointerEvent&) override { SetDown(false); }
    void OnPointerExit(const PointerEvent&) override { SetDown(false); }
    void OnPointerClick(const PointerEvent&) override {
        if (_isClickHeard) Press();
    }

private:
    void SetDown(bool down);
    void ShowState();

    bool _down = false;
    bool _isClickHeard = false;  // not one that began before the button could be pressed
    std::shared_ptr<const Sprite> _normal, _shown;
};
