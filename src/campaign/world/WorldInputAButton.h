/*
 * Wraps a Button and announces through one event how it was touched, together with a float that
 * WorldState compares with its limit for a short press.
 */
#pragma once

#include <memory>

#include "engine/core/Event.h"
#include "engine/core/SceneObject.h"
#include "engine/ui/Button.h"

class ComponentType;

enum class eAButtonTouchType : std::int32_t { NONE = 0, PRESSED = 1, RELEASED = 2 };

// The A button. Tells how long it was held.
class WorldInputAButton : public Component {
public:
    static void Describe(ComponentType& type);

    Event<eAButtonTouchType, float> OnTouchChanged;
    std::shared_ptr<const Sprite> availableSprite, unavailableSprite;

    Button& button() const { return *_button; }
    void SetAvailable(bool available);

    void OnCreate() override;

private:
    void PointerDown();
    void PointerUp();

    Ref<Button> _button;
    // Kept between PointerDown and PointerUp, since the length of a hold needs both moments.
    double _timeAtPointerDown = 0;
};
