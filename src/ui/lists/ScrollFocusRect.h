#pragma once

#include <vector>

#include "content/Direction.h"
#include "engine/core/Event.h"
#include "engine/core/SceneObject.h"
#include "engine/ui/ScrollView.h"
#include "ui/lists/ScrollFocusElement.h"

// A row that the player drags from side to side and that comes to rest with the nearest element in the middle. It can
// also show one element after another by itself.
class ScrollFocusRect : public ScrollView {
public:
    Event<ScrollFocusElement&> ElementGainedFocusEvent, ElementLostFocusEvent;
    Event<> AnimationFinishedEvent;

    // Takes in elements that stand where they belong, seen from the middle of the content.
    void SetUp(const std::vector<ScrollFocusElement*>& elements, ScrollFocusElement* startingFocusElement);
    int GetElementCount() const { return static_cast<int>(_elements.size()); }
    ScrollFocusElement* focusedElement() const { return _focusedElement.get(); }
    void SnapToElement(ScrollFocusElement& element);
    // To the first element or the last one; up and down there is only the nearest.
    void SnapToSide(eDirection side);

    // Goes through all elements; a touch moves on from the one in focus, once it was seen.
    void AnimateFocusToEachElement(float elementDelay) { Start(Tour(elementDelay)); }
    bool isAnimating() const { return _isAnimating; }

    void OnCreate() override;
    void OnLateUpdate() override;
    bool CanDrag(glm::vec2 way) const override;

private:
    Steps Tour(float elementDelay);
    void FocusElement(ScrollFocusElement* newFocusedElement);
    void Glide(float seconds);
    void TellElements();
    ScrollFocusElement* Nearest() const;
    float PlaceOf(const ScrollFocusElement& element) const;  // in the content
    float DistanceOf(const ScrollFocusElement& element) const;  // from the middle of the view, normalized
    float viewPlace() const { return -content->transform().anchoredPosition().x; }
    void SetViewPlace(float x);

    static constexpr float _kAutoFocusTakeOverVelocityMagnitude = 200;  // units a second
    static constexpr float kGlideSpeed = 5;  // parts of the way a second
    static constexpr float kGlimpse = .3f;   // seconds in which nobody taps an element away

    std::vector<Ref<ScrollFocusElement>> _elements;
    Ref<ScrollFocusElement> _focusedElement, _target;
    float _firstPlace = 0, _lastPlace = 0, _toldPlace = 0;
    bool _isAnimating = false;
};
