/*
 * Raises an event when a press on this widget has lasted for the hold time. In each update
 * HasHoldBegun may start the timer and IsHoldOver may end the hold. Both go by the first touch,
 * and by Enter and the choice in KeyChoices only while there is no touch.
 */
#include "ui/HoldTouchHandler.h"

#include <cmath>

#include "engine/core/Engine.h"
#include "engine/input/Input.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"
#include "ui/KeyChoices.h"
#include "ui/Taps.h"

REGISTER_COMPONENT(HoldTouchHandler);

void HoldTouchHandler::Describe(ComponentType& type) {
    type.Field("holdTimeSeconds", &HoldTouchHandler::_holdTimeSeconds);
    type.Field("distanceScrolledUntilHoldInvalid", &HoldTouchHandler::_distanceScrolledUntilHoldInvalid);
}

// The widget itself counts as within; a null object doesn't.
static bool IsWithin(const SceneObject* object, const SceneObject& widget) {
    while (object && object != &widget) object = object->parent();
    return object;
}

static bool IsOn(const SceneObject& widget, glm::vec2 pixel) {
    const auto* canvas = widget.GetInParents<Canvas>();
    const Graphic* hit = canvas ? canvas->Hit(pixel) : nullptr;
    return hit && IsWithin(&hit->object(), widget);
}

static bool IsChosenByKeys(const SceneObject& widget) {
    const auto* keys = widget.GetInParents<KeyChoices>();
    return keys && IsWithin(keys->chosen(), widget);
}

bool HoldTouchHandler::HasHoldBegun() const {
    if (Input::touches().empty()) return PlayerPressesEnter() && IsChosenByKeys(object());
    const Touch& touch = Input::touches()[0];
    return touch.phase == Touch::Began && IsOn(object(), touch.position);
}

bool HoldTouchHandler::IsHoldOver() const {
    if (Input::touches().empty()) return !PlayerHoldsEnter() || !IsChosenByKeys(object());
    const Touch& touch = Input::touches()[0];
    // Only the way up or down from the start counts: with a limit of 60, 55 pixels keep the hold
    // and 60 end it.
    return touch.phase == Touch::Ended ||
           std::abs(touch.position.y - touch.start.y) >= _distanceScrolledUntilHoldInvalid;
}

void HoldTouchHandler::OnUpdate() {
    if (HasHoldBegun()) {
        _isHeld = true;
        _timer = 0;
    }
    if (IsHoldOver()) _isHeld = false;
    if (!_isHeld) return;
    if (_timer >= _holdTimeSeconds) {
        // Cleared before the callback, so a press that goes on doesn't raise the event again.
        _isHeld = false;
        TouchHeldCallback();
    }
    _timer += Engine::Get().clock.delta;
}
