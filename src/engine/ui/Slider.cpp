/*
 * Keeps a value within its range and turns it into the place of a knob and the part of an image
 * that is filled. A finger's place goes through Follow to SetValue and on to ShowValue, which
 * alone stores and limits the value.
 */
#include "engine/ui/Slider.h"

#include <cmath>

#include "engine/core/SceneObject.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/CanvasGroup.h"

REGISTER_COMPONENT(Slider);

void Slider::Describe(ComponentType& type) {
    type.Field("min", &Slider::min);
    type.Field("max", &Slider::max);
    type.Field("wholeNumbers", &Slider::wholeNumbers);
    type.Field("vertical", &Slider::vertical);
    type.Field("interactable", &Slider::interactable);
    type.Field("knob", &Slider::knob);
    type.Field("filled", &Slider::filled);
    type.Field("value", &Slider::ShowValue);
}

void Slider::ShowValue(float value) {
    // Rounding comes before the limits: with whole numbers from 0 to 2, 2.6 becomes 3 and then 2.
    // The inner max keeps the bounds in order for clamp when max is below min.
    _value = std::clamp(wholeNumbers ? std::round(value) : value, min, std::max(min, max));
    const float part = max > min ? (_value - min) / (max - min) : 0;
    if (filled) filled->fillAmount = part;
    if (!knob) return;
    Anchoring place = knob->transform().anchoring();
    (vertical ? place.anchorMin.y : place.anchorMin.x) = part;
    (vertical ? place.anchorMax.y : place.anchorMax.x) = part;
    knob->transform().SetAnchoring(place);
}

void Slider::SetValue(float value) {
    const float before = _value;
    ShowValue(value);
    // Compares what was stored, not what was asked for, so pulling on beyond the end raises no
    // further events.
    if (_value != before) ChangedEvent(_value);
}

void Slider::Follow(const PointerEvent& event) {
    if (!interactable || !CanvasGroup::IsInteractable(object())) return;
    const Rect rect = object().transform().rect();
    const glm::vec2 part = (glm::vec2(object().transform().ToLocal(event.world)) - rect.min()) / rect.size();
    SetValue(std::lerp(min, max, vertical ? part.y : part.x));
}
