#pragma once

#include "engine/core/Event.h"
#include "engine/ui/Pointer.h"
#include "engine/ui/Slider.h"

// Moves its content under a finger, lets it glide on, and springs back at the ends. The widget is the window through
// which one sees the content; give it a Mask.
class ScrollView : public Component, public DragTarget {
public:
    static void Describe(ComponentType& type);

    enum class Movement { Unrestricted, Elastic, Clamped };
    Event<> MovedEvent;
    Ref<SceneObject> content;
    Ref<Slider> slider;  // a scroll bar: 1 is the top
    bool horizontal = false, vertical = true;
    Movement movement = Movement::Elastic;
    bool inertia = true;
    glm::vec2 velocity{0};  // canvas units a second

    // 0 is left and bottom, 1 is right and top.
    glm::vec2 normalizedPosition() const;
    void SetNormalizedPosition(glm::vec2 position);
    void SetVerticalPosition(float position) { SetNormalizedPosition({normalizedPosition().x, position}); }
    bool isDragged() const { return _dragged; }

    void OnCreate() override;
    void OnLateUpdate() override;
    bool CanDrag(glm::vec2 way) const override;
    void OnDragBegin(const PointerEvent&) override;
    void OnDrag(const PointerEvent& event) override;
    void OnDragEnd(const PointerEvent&) override { _dragged = false; }
    void OnWheel(float notches) override;

private:
    Rect ContentRect() const;  // in this widget's units
    glm::vec2 Overshoot() const;
    void Move(glm::vec2 way);
    void SliderMoved(float value) { SetVerticalPosition(value); }

    bool _dragged = false;
};
