#pragma once

#include <glm/vec2.hpp>
#include <glm/vec3.hpp>
#include <map>

#include "engine/core/Ref.h"
#include "engine/input/Input.h"

class Canvas;
class SceneObject;

// A finger as a widget feels it.
struct PointerEvent {
    const Touch& touch;
    glm::vec3 world;       // on the canvas
    glm::vec3 moved;       // since the last frame, in the world
    SceneObject* pressed;  // the widget that it went down on
};

// A component that wants to feel fingers. The nearest widget that has any, from the touched one upwards, gets them.
class PointerTarget {
public:
    virtual ~PointerTarget() = default;
    virtual void OnPointerDown(const PointerEvent&) {}
    virtual void OnPointerUp(const PointerEvent&) {}     // also when it left the widget meanwhile
    virtual void OnPointerClick(const PointerEvent&) {}  // pressed and released on the same widget without a drag
    virtual void OnPointerEnter(const PointerEvent&) {}
    virtual void OnPointerExit(const PointerEvent&) {}
};

// A component that wants to be dragged. The nearest one above the touched widget gets it, and the press there ends.
class DragTarget {
public:
    virtual ~DragTarget() = default;
    virtual bool CanDrag(glm::vec2 direction) const { return true; }
    virtual void OnDragBegin(const PointerEvent&) {}
    virtual void OnDrag(const PointerEvent&) {}
    virtual void OnDragEnd(const PointerEvent&) {}
    virtual void OnWheel(float notches) {}
};

// Brings touches to the widgets below them, once a frame.
class PointerInput {
public:
    void Run();

    // Presses a widget as a finger would, and lets go of it: on the widget, which clicks it, or beside it.
    static void Hold(SceneObject& widget);
    static void LetGo(SceneObject& widget, bool isClicked);
    static void Click(SceneObject& widget);
    // Whether a touch began on this widget.
    static bool IsOn(int touch, const SceneObject& widget);

private:
    struct Finger {
        Ref<SceneObject> pressed, dragged;
        glm::vec3 last{0};
        bool inside = true, dragging = false, clickable = true;
    };
    void Feel(const Touch& touch);
    void BeginPress(Finger& finger, const PointerEvent& event, SceneObject* hit);
    void Hover(Finger& finger, const PointerEvent& event, bool inside);
    void Drag(Finger& finger, const PointerEvent& event);
    void Release(Finger& finger, const PointerEvent& event);
    static SceneObject* ObjectAt(glm::vec2 pixel);
    static Canvas* TopCanvas();

    static std::map<int, Finger> _fingers;
};
