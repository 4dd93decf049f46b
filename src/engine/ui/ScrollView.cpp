/*
 * Shifts a content object within its window by drag, wheel, glide, spring or slider. These ways
 * all end in Move, which drops the axes that are switched off and raises MovedEvent. Overshoot
 * tells how far the content has left its bounds, and subtracting it brings the content back. A
 * drag only leaves a velocity behind; OnLateUpdate spends it once the finger is gone, then brings
 * the slider up to date.
 */
#include "engine/ui/ScrollView.h"

#include <cmath>

#include "engine/core/Engine.h"
#include "engine/core/SceneObject.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/CanvasGroup.h"

REGISTER_COMPONENT(ScrollView);

static constexpr float kSpeedKept = .135f;  // of a glide, after a second
static constexpr float kSpringSeconds = .1f;
static constexpr float kWheelNotch = 120;

void ScrollView::Describe(ComponentType& type) {
    type.Field("content", &ScrollView::content);
    type.Field("slider", &ScrollView::slider);
    type.Field("horizontal", &ScrollView::horizontal);
    type.Field("vertical", &ScrollView::vertical);
    type.Field("movement", &ScrollView::movement);
    type.Field("inertia", &ScrollView::inertia);
}

void ScrollView::OnCreate() {
    if (slider) slider->ChangedEvent.Add(this, &ScrollView::SliderMoved);
}

Rect ScrollView::ContentRect() const {
    const Transform& transform = content->transform();
    const glm::vec2 scale = transform.localScale(), place = transform.localPosition();
    const Rect rect = transform.rect();
    return Rect::FromCorners(place + rect.min() * scale, place + rect.max() * scale);
}

// How far the content has left the place where it fills the window.
glm::vec2 ScrollView::Overshoot() const {
    const Rect window = object().transform().rect(), inner = ContentRect();
    glm::vec2 over{0};
    // Content smaller than the window hangs at its top and left.
    if (inner.width <= window.width || inner.min().x > window.min().x) over.x = inner.min().x - window.min().x;
    else if (inner.max().x < window.max().x) over.x = inner.max().x - window.max().x;
    // With the window's top at 200 and the content's at 170 this gives -30, so Move(-Overshoot())
    // lifts the content by 30.
    if (inner.height <= window.height || inner.max().y < window.max().y) over.y = inner.max().y - window.max().y;
    else if (inner.min().y > window.min().y) over.y = inner.min().y - window.min().y;
    return {horizontal ? over.x : 0, vertical ? over.y : 0};
}

glm::vec2 ScrollView::normalizedPosition() const {
    const Rect window = object().transform().rect(), inner = ContentRect();
    const glm::vec2 hidden = inner.size() - window.size();
    const glm::vec2 before = window.min() - inner.min();
    // Without anything hidden the answer is left and top, where small content rests.
    return {hidden.x > 0 ? before.x / hidden.x : 0, hidden.y > 0 ? before.y / hidden.y : 1};
}

void ScrollView::SetNormalizedPosition(glm::vec2 position) {
    const Rect window = object().transform().rect(), inner = ContentRect();
    const glm::vec2 hidden = glm::max(inner.size() - window.size(), glm::vec2(0));
    // Content of 1000 in a window of 400 hides 600. Position 1 puts its bottom 600 below the
    // window's, so the tops meet; position 0 makes the bottoms meet.
    const glm::vec2 wanted = window.min() - hidden * position;
    velocity = glm::vec2(0);
    if (inner.height <= window.height) Move({wanted.x - inner.min().x, window.max().y - inner.max().y});
    else Move(wanted - inner.min());
}

void ScrollView::Move(glm::vec2 way) {
    way = {horizontal ? way.x : 0, vertical ? way.y : 0};
    // Listeners hear only of real shifts, so content at rest raises no event each frame.
    if (way == glm::vec2(0)) return;
    content->transform().SetAnchoredPosition(content->transform().anchoredPosition() + way);
    MovedEvent();
}

bool ScrollView::CanDrag(glm::vec2 way) const {
    if (!content || !CanvasGroup::IsInteractable(object())) return false;
    return std::abs(way.y) >= std::abs(way.x) ? vertical : horizontal;
}

void ScrollView::OnDragBegin(const PointerEvent&) {
    _dragged = true;
    velocity = glm::vec2(0);
}

void ScrollView::OnDrag(const PointerEvent& event) {
    const Transform& transform = object().transform();
    glm::vec2 way = transform.ToLocal(event.world) - transform.ToLocal(event.world - event.moved);
    if (movement == Movement::Elastic) {
        // The further out the content is, the less it follows: a quarter of the window beyond the
        // end halves the way, and from .45 on a tenth of it is left.
        const glm::vec2 over = glm::abs(Overshoot()) / glm::max(transform.size(), glm::vec2(1));
        way *= 1.0f - glm::min(over * 2.0f, glm::vec2(.9f));
    }
    Move(way);
    if (movement == Movement::Clamped) Move(-Overshoot());
    // The lower bound keeps a frame without measurable time from dividing by zero. Mixing in half
    // of the new speed evens out jerky single frames.
    const float seconds = std::max(Engine::Get().clock.realDelta, 1e-3f);
    velocity = glm::mix(velocity, way / seconds, .5f);
}

void ScrollView::OnWheel(float notches) {
    Move({0, -notches * kWheelNotch});
    Move(-Overshoot());
}

void ScrollView::OnLateUpdate() {
    if (!content) return;
    const float seconds = Engine::Get().clock.delta;
    // Springing back comes before the glide and stops it on the axis that is out of bounds;
    // otherwise the glide would push the content out again.
    if (!_dragged && movement != Movement::Unrestricted) {
        const glm::vec2 over = Overshoot();
        for (int axis = 0; axis < 2; ++axis) {
            if (over[axis] == 0) continue;
            velocity[axis] = 0;
            glm::vec2 back{0};
            // At 60 frames a second an overshoot of 60 shrinks by a sixth, 10, in the first frame.
            // The limit of 1 keeps a long frame from throwing the content past its place, and the
            // last half unit is taken at once because the shrinking steps alone would hardly reach
            // zero.
            back[axis] = std::abs(over[axis]) < .5f || movement == Movement::Clamped
                             ? -over[axis]
                             : -over[axis] * std::min(1.0f, seconds / kSpringSeconds);
            Move(back);
        }
    }
    if (!_dragged && inertia && velocity != glm::vec2(0)) {
        // The power makes the loss independent of the frame rate: two halves of a second keep as
        // much speed as one whole second.
        velocity *= std::pow(kSpeedKept, seconds);
        if (glm::length(velocity) < 1) velocity = glm::vec2(0);
        Move(velocity * seconds);
    }
    if (!slider) return;
    slider->object().SetActive(ContentRect().height > object().transform().rect().height);
    // ShowValue raises no event, so the slider doesn't answer through SliderMoved, which would set
    // the velocity to zero.
    slider->ShowValue(normalizedPosition().y);
}
