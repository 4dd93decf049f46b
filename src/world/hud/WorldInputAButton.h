#pragma once

#include <memory>

#include "engine/ui/Button.h"

enum class eAButtonTouchType : std::int32_t { NONE = 0, PRESSED = 1, RELEASED = 2 };

// The A button. Tells when it goes down, and when it comes up how long it was held. Space does the same, and so
// does Enter before something to deal with; the shift key holds it without ever tapping it.
class WorldInputAButton : public Button {
public:
    static void Describe(ComponentType& type);

    Event<eAButtonTouchType, float> OnTouchChanged;
    std::shared_ptr<const Sprite> unavailableSprite;

    // Whoever holds it while it goes away lets go of it, without a tap.
    void SetAvailable(bool available);
    // As if the finger had left it.
    void LetGo();

    void OnCreate() override;
    void OnUpdate() override;
    void OnPointerDown(const PointerEvent& event) override;
    void OnPointerUp(const PointerEvent& event) override;

private:
    void Hold();
    void Release(float minimalDuration = 0);

    static constexpr float _kLongerThanATap = 1.01f;

    bool _isHeld = false;
    double _timeAtPointerDown = 0;
};
