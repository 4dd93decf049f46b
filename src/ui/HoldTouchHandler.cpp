#include "ui/HoldTouchHandler.h"

#include <cmath>

#include "engine/core/Engine.h"
#include "engine/input/Input.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"

REGISTER_COMPONENT(HoldTouchHandler);

void HoldTouchHandler::Describe(ComponentType& type) {
    type.Field("holdTimeSeconds", &HoldTouchHandler::_holdTimeSeconds);
    type.Field("distanceScrolledUntilHoldInvalid", &HoldTouchHandler::_distanceScrolledUntilHoldInvalid);
}

static bool IsOn(const SceneObject& widget, glm::vec2 pixel) {
    const auto* canvas = widget.GetInParents<Canvas>();
    const Graphic* hit = canvas ? canvas->Hit(pixel) : nullptr;
    const SceneObject* object = hit ? &hit->object() : nullptr;
    while (object && object != &widget) object = object->parent();
    return object;
}

void HoldTouchHandler::OnUpdate() {
    if (Input::touches().empty()) return;
    const Touch& touch = Input::touches()[0];
    if (touch.phase == Touch::Began) {
        _isHeld = IsOn(object(), touch.position);
        _timer = 0;
    }
    const bool isScrolling = std::abs(touch.position.y - touch.start.y) >= _distanceScrolledUntilHoldInvalid;
    if (touch.phase == Touch::Ended || isScrolling) _isHeld = false;
    if (!_isHeld) return;
    if (_timer >= _holdTimeSeconds) {
        _isHeld = false;
        TouchHeldCallback();
    }
    _timer += Engine::Get().clock.delta;
}
