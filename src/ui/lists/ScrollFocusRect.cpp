/*
 * Scrolls a row sideways, draws it to rest on an element and tells the elements how far they are
 * and which has the focus. Each frame OnLateUpdate lets ScrollView move the row; once neither a
 * finger nor enough speed drives it, Glide pulls it to _target. If the view has moved,
 * TellElements passes on distances and focus. Tour uses the same path by setting _target in turn,
 * while CanDrag keeps the finger out.
 */
#include "ui/lists/ScrollFocusRect.h"

#include <cmath>
#include <limits>

#include "engine/core/Engine.h"
#include "engine/core/SceneObject.h"
#include "engine/templates/ComponentType.h"
#include "ui/Taps.h"

REGISTER_COMPONENT(ScrollFocusRect);

void ScrollFocusRect::OnCreate() {
    horizontal = true;
    vertical = false;
    movement = Movement::Unrestricted;  // it always returns to an element
    ScrollView::OnCreate();
}

void ScrollFocusRect::SetUp(const std::vector<ScrollFocusElement*>& elements,
                            ScrollFocusElement* startingFocusElement) {
    _elements.assign(elements.begin(), elements.end());
    _target = nullptr;
    for (ScrollFocusElement* element : elements) element->object().SetParent(content.get());
    if (elements.empty()) return;
    // Places are read after the elements have moved under the content, since anchored positions
    // depend on the parent. The first and last element must be the left and right ends of the row.
    _firstPlace = PlaceOf(*elements.front());
    _lastPlace = PlaceOf(*elements.back());
    // No real place equals infinity, so the next OnLateUpdate informs the elements even if the row
    // stands still.
    _toldPlace = std::numeric_limits<float>::infinity();
    SetViewPlace(_firstPlace);
    if (startingFocusElement) SnapToElement(*startingFocusElement);
}

void ScrollFocusRect::SnapToElement(ScrollFocusElement& element) {
    _target = &element;
    velocity = glm::vec2(0);
    SetViewPlace(PlaceOf(element));
    FocusElement(&element);
}

void ScrollFocusRect::SnapToSide(eDirection side) {
    if (_elements.empty()) return;
    SnapToElement(side == eDirection::LEFT    ? *_elements.front()
                  : side == eDirection::RIGHT ? *_elements.back()
                                              : *Nearest());
}

float ScrollFocusRect::PlaceOf(const ScrollFocusElement& element) const {
    return element.object().transform().anchoredPosition().x;
}

float ScrollFocusRect::DistanceOf(const ScrollFocusElement& element) const {
    const float length = _lastPlace - _firstPlace;
    // In a row from 0 to 400 with the view at 100, an element at 200 is .25 away. A single element
    // has no length to divide by and counts as 0 away.
    return length > 0 ? std::abs(PlaceOf(element) - viewPlace()) / length : 0;
}

void ScrollFocusRect::SetViewPlace(float x) {
    Transform& row = content->transform();
    // The content moves against the view: to look at 200 it goes to -200.
    row.SetAnchoredPosition({-x, row.anchoredPosition().y});
}

ScrollFocusElement* ScrollFocusRect::Nearest() const {
    const auto nearest =
        std::ranges::min_element(_elements, {}, [&](const auto& element) { return DistanceOf(*element); });
    return nearest == _elements.end() ? nullptr : nearest->get();
}

bool ScrollFocusRect::CanDrag(glm::vec2 way) const {
    return !_isAnimating && _elements.size() > 1 && ScrollView::CanDrag(way);
}

void ScrollFocusRect::OnLateUpdate() {
    if (_elements.empty()) return;
    // Movement is unrestricted, so past either end the momentum is dropped and Glide can bring the
    // row back.
    if (viewPlace() < _firstPlace || viewPlace() > _lastPlace) velocity = glm::vec2(0);
    ScrollView::OnLateUpdate();
    // A drag drops the target, so after it Glide chooses the element nearest to where the row has
    // come.
    if (isDragged()) _target = nullptr;
    else if (glm::length(velocity) < _kAutoFocusTakeOverVelocityMagnitude) Glide(Engine::Get().clock.delta);
    if (viewPlace() != _toldPlace) TellElements();
}

void ScrollFocusRect::Glide(float seconds) {
    velocity = glm::vec2(0);
    if (!_target) _target = Nearest();
    const float way = PlaceOf(*_target) - viewPlace();
    // Each frame covers a share of what is left: at .2, a way of 100 shrinks by 20, then by 16.
    // The limit of 1 stops a long frame from overshooting, and the jump below half a unit makes
    // the row really arrive.
    SetViewPlace(viewPlace() + (std::abs(way) < .5f ? way : way * std::min(1.0f, kGlideSpeed * seconds)));
}

void ScrollFocusRect::TellElements() {
    _toldPlace = viewPlace();
    for (const auto& element : _elements) element->UpdateNormalizedDistanceFromCenter(DistanceOf(*element));
    ScrollFocusElement* nearest = Nearest();
    // Even the nearest element can be too far away, and then none has the focus.
    FocusElement(DistanceOf(*nearest) <= nearest->normalizedFocusElementDistance() ? nearest : nullptr);
}

void ScrollFocusRect::FocusElement(ScrollFocusElement* newFocusedElement) {
    if (_focusedElement == newFocusedElement) return;
    const auto place = std::ranges::find(_elements, newFocusedElement, &Ref<ScrollFocusElement>::get);
    const int index = place == _elements.end() ? -1 : static_cast<int>(place - _elements.begin());
    // The field is empty while the old element and its listeners are told, and is filled again
    // only after FocusGained.
    if (const Ref<ScrollFocusElement> old = std::exchange(_focusedElement, nullptr)) {
        old->FocusLost(index, _isAnimating);
        ElementLostFocusEvent(*old);
    }
    if (!newFocusedElement) return;
    newFocusedElement->FocusGained(index, _isAnimating);
    _focusedElement = newFocusedElement;
    ElementGainedFocusEvent(*newFocusedElement);
}

Steps ScrollFocusRect::Tour(float elementDelay) {
    if (_elements.empty()) co_return;
    _isAnimating = true;
    SnapToElement(*_elements.front());
    for (const auto& element : _elements) {
        _target = element;
        float seen = 0;
        // The delay includes the glide to the element. A tap cuts it short only after the element
        // has had the focus for longer than kGlimpse, so none is skipped unseen by tapping.
        for (float left = elementDelay; left > 0 && !(seen > kGlimpse && PlayerTaps());) {
            const float seconds = Engine::Get().clock.delta;
            left -= seconds;
            if (_focusedElement == element) seen += seconds;
            co_await NextFrame();
        }
    }
    // Dragging is possible again before listeners hear of the end. The last element stays the
    // target, so the row rests there until something moves it.
    _isAnimating = false;
    AnimationFinishedEvent();
}
