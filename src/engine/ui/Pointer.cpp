/*
 * Turns touches and the wheel into calls on widgets. Run passes each touch to Feel, which finds
 * the graphic below it and then goes through press, hover, drag and release in that order. What a
 * finger pressed and what it may drag is kept in _fingers from frame to frame, by touch id. The
 * two can be different objects, such as a button inside a list, and Drag decides between them.
 * Hold, Click and LetGo send the same calls from code, without a finger.
 */
#include "engine/ui/Pointer.h"

#include <algorithm>

#include "engine/core/Engine.h"
#include "engine/display/Display.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"

std::map<int, PointerInput::Finger> PointerInput::_fingers;

// A finger may tremble by this part of the screen's height before it drags.
static constexpr float kDragThreshold = .014f;

namespace {

// The nearest object with such a component, beginning with the object itself; null if there is
// none or the object is null.
template <class Target>
SceneObject* Above(SceneObject* object) {
    while (object && !object->Get<Target>()) object = object->parent();
    return object;
}

// Every such component of the object hears it.
template <class Target, class Call>
void Tell(const Ref<SceneObject>& object, Call&& call) {
    if (!object || object->isDestroyed()) return;
    // Goes by index and reads the size anew, because a handler may add components, which would
    // upset iterators.
    for (std::size_t i = 0; i < object->components().size(); ++i) {
        Component* component = object->components()[i].get();
        if (auto* target = dynamic_cast<Target*>(component)) Guard(component, [&] { call(*target); });
    }
}

}  // namespace

void PointerInput::Run() {
    // Runs over a copy, so handlers can't disturb the loop by changing the list.
    for (const Touch& touch : std::vector(Input::touches())) Feel(touch);
    // Only after Feel, because Release still needs the finger of an ended touch.
    std::erase_if(_fingers, [](const auto& finger) {
        return std::ranges::none_of(Input::touches(), [&](const Touch& touch) {
            return touch.id == finger.first && touch.phase != Touch::Ended;
        });
    });
    if (Input::wheel() == 0) return;
    // Beside all lists the wheel turns the one in the middle.
    SceneObject* turned = Above<DragTarget>(ObjectAt(Input::wheelPosition()));
    if (!turned) turned = Above<DragTarget>(ObjectAt(glm::vec2(Display::size()) / 2.0f));
    Tell<DragTarget>(turned, [](DragTarget& target) { target.OnWheel(Input::wheel()); });
}

Canvas* PointerInput::TopCanvas() {
    const auto canvases = Canvas::AllActive();
    // Among equal orders max_element takes the first, the oldest canvas; the stable sort in
    // ObjectAt prefers the same one.
    const auto top = std::ranges::max_element(canvases, {}, &Canvas::order);
    return top == canvases.end() ? nullptr : *top;
}

SceneObject* PointerInput::ObjectAt(glm::vec2 pixel) {
    auto canvases = Canvas::AllActive();
    std::ranges::stable_sort(canvases, std::greater(), &Canvas::order);
    for (const Canvas* canvas : canvases) {
        // The first hit ends the search, even if nothing at or above it listens, so a plain
        // picture shields the canvases below.
        if (Graphic* hit = canvas->Hit(pixel)) return &hit->object();
    }
    return nullptr;
}

void PointerInput::Feel(const Touch& touch) {
    const Canvas* canvas = TopCanvas();
    if (!canvas) return;
    Finger& finger = _fingers[touch.id];
    const glm::vec3 world = canvas->ToWorld(touch.position);
    // Makes the movement of the first event zero.
    if (touch.phase == Touch::Began) finger.last = world;
    const PointerEvent event{touch, world, world - finger.last, finger.pressed.get()};
    finger.last = world;

    SceneObject* hit = ObjectAt(touch.position);
    if (touch.phase == Touch::Began) BeginPress(finger, event, hit);
    // Inside means that the finger is over the pressed widget or something below it that leads up
    // to it. During a drag this is frozen.
    if (!finger.dragging) Hover(finger, event, Above<PointerTarget>(hit) == finger.pressed.get());
    Drag(finger, event);
    // Comes last, so that a click is judged by where the finger ended.
    if (touch.phase == Touch::Ended) Release(finger, event);
}

void PointerInput::BeginPress(Finger& finger, const PointerEvent& event, SceneObject* hit) {
    // Resets everything but the place, in case the id still carries an earlier press.
    finger = {.last = finger.last};
    finger.pressed = Above<PointerTarget>(hit);
    finger.dragged = Above<DragTarget>(hit);
    Tell<PointerTarget>(finger.pressed, [&](PointerTarget& target) { target.OnPointerDown(event); });
}

void PointerInput::Hover(Finger& finger, const PointerEvent& event, bool inside) {
    // Tells changes only, so enter and exit alternate.
    if (inside == finger.inside) return;
    finger.inside = inside;
    Tell<PointerTarget>(finger.pressed, [&](PointerTarget& target) {
        inside ? target.OnPointerEnter(event) : target.OnPointerExit(event);
    });
}

// A drag begins once the finger has left its place for good. The widget that was pressed feels the finger leave.
void PointerInput::Drag(Finger& finger, const PointerEvent& event) {
    if (!finger.dragging) {
        const glm::vec2 way = event.touch.position - event.touch.start;
        // On a screen 1000 pixels high the finger must move 14. Once the drag runs this isn't
        // asked again, so coming back to the start doesn't end it.
        if (glm::length(way) < kDragThreshold * static_cast<float>(Display::size().y)) return;
        // With several targets on the object the last answer counts. After a refusal they are
        // asked again at the next touch event beyond the threshold.
        Tell<DragTarget>(finger.dragged, [&](DragTarget& target) { finger.dragging = target.CanDrag(way); });
        if (!finger.dragging) return;
        // When another object takes the drag, such as the list around a button, the button feels
        // an exit and can't be clicked by this press any more. A widget that drags itself stays
        // clickable.
        if (finger.dragged.get() != finger.pressed.get()) {
            Hover(finger, event, false);
            finger.clickable = false;
        }
        Tell<DragTarget>(finger.dragged, [&](DragTarget& target) { target.OnDragBegin(event); });
    }
    // Also runs right after OnDragBegin, with the same event.
    Tell<DragTarget>(finger.dragged, [&](DragTarget& target) { target.OnDrag(event); });
}

void PointerInput::Release(Finger& finger, const PointerEvent& event) {
    // The order is up, click, drag end. Up comes even if the finger has left the widget.
    Tell<PointerTarget>(finger.pressed, [&](PointerTarget& target) { target.OnPointerUp(event); });
    if (finger.clickable && finger.inside) {
        Tell<PointerTarget>(finger.pressed, [&](PointerTarget& target) { target.OnPointerClick(event); });
    }
    if (finger.dragging) Tell<DragTarget>(finger.dragged, [&](DragTarget& target) { target.OnDragEnd(event); });
}

void PointerInput::Hold(SceneObject& widget) {
    const Touch touch;
    const PointerEvent event{touch, {}, {}, &widget};
    Tell<PointerTarget>(Ref(&widget), [&](PointerTarget& pressed) { pressed.OnPointerDown(event); });
}

void PointerInput::Click(SceneObject& widget) {
    // The reference notices if a handler of the press does away with the widget; then the rest is
    // left out.
    const Ref<SceneObject> target(&widget);
    Hold(widget);
    if (target) LetGo(*target, true);
}

void PointerInput::LetGo(SceneObject& widget, bool isClicked) {
    const Touch touch;
    const PointerEvent event{touch, {}, {}, &widget};
    const Ref<SceneObject> target(&widget);
    // Without a click it ends like a finger that slides off: exit first, then up.
    if (!isClicked) Tell<PointerTarget>(target, [&](PointerTarget& pressed) { pressed.OnPointerExit(event); });
    Tell<PointerTarget>(target, [&](PointerTarget& pressed) { pressed.OnPointerUp(event); });
    if (isClicked) Tell<PointerTarget>(target, [&](PointerTarget& pressed) { pressed.OnPointerClick(event); });
}

bool PointerInput::IsOn(int touch, const SceneObject& widget) {
    const auto finger = _fingers.find(touch);
    // `pressed` is the nearest listener at or above the graphic, so a touch on a child that
    // doesn't listen counts for the widget.
    return finger != _fingers.end() && finger->second.pressed.get() == &widget;
}
