#pragma once

#include <string>

#include "engine/core/Event.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pointer.h"

// A line that the player types into, once it was touched.
class InputField : public Component, public PointerTarget {
public:
    static void Describe(ComponentType& type);

    Event<const std::string&> ChangedEvent;
    Event<const std::string&> EndedEvent;  // the player is done with it
    Ref<Label> label;
    Ref<Label> placeholder;  // shown while it is empty
    int limit = 0;           // characters; 0: none
    bool interactable = true;

    const std::string& text() const { return _text; }
    // A text to begin with, without an event. What the player types comes in its place.
    void SetText(const std::string& text);
    void Focus(bool focus);
    bool isFocused() const { return _focused; }

    void OnCreate() override { Show(); }
    void OnDisable() override { Focus(false); }
    void OnUpdate() override;
    void OnPointerClick(const PointerEvent&) override { Focus(interactable); }

private:
    void Show();
    void Change(std::string text);

    std::string _text;
    bool _isOwnText = false;  // the player has typed
    bool _focused = false;
    bool _isNew = false;  // the key that brought the player here isn't for the field
};
