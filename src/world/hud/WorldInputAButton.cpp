/*
 * Merges touch, Space, Enter and the shift key into one hold, reported as a press and later as a
 * release with its duration. Hold and Release share _isHeld, so overlapping inputs give a single
 * press until a release ends it. A release that must not pass for a tap reports at least 1.01
 * seconds.
 */
#include "world/hud/WorldInputAButton.h"

#include "engine/core/Engine.h"
#include "engine/templates/ComponentType.h"
#include "ui/Taps.h"
#include "world/hud/HudKeys.h"

REGISTER_COMPONENT(WorldInputAButton);

void WorldInputAButton::Describe(ComponentType& type) {
    Button::Describe(type);
    type.Field("unavailableSprite", &WorldInputAButton::unavailableSprite);
}

void WorldInputAButton::OnCreate() {
    disabledSprite = unavailableSprite;
    Button::OnCreate();
}

void WorldInputAButton::OnUpdate() {
    Button::OnUpdate();
    const bool isPressed = HudKeys::PlayerPressesA() && !HudKeys::AreForButtons();
    // Ends a hold that is under way, since Hold would otherwise return early and report no new
    // press.
    if (isPressed) Release(_kLongerThanATap);  // who still holds the shift key after a run can tap all the same
    if (isPressed || Input::IsKeyHeld("Left Shift")) Hold();
    if (Input::WentUp("Space") || Input::WentUp("Return")) Release();
    if (Input::WentUp("Left Shift") && !PlayerHoldsEnter()) Release(_kLongerThanATap);
}

void WorldInputAButton::OnPointerDown(const PointerEvent& event) {
    Button::OnPointerDown(event);
    Hold();
}

void WorldInputAButton::OnPointerUp(const PointerEvent& event) {
    Button::OnPointerUp(event);
    Release();
}

void WorldInputAButton::SetAvailable(bool available) {
    SetInteractable(available);
    if (!available) Release(_kLongerThanATap);
}

void WorldInputAButton::LetGo() {
    OnDisable();
    Release();
}

void WorldInputAButton::Hold() {
    // Interactability is tested first, so a refused press does not set _isHeld.
    if (!isInteractable() || std::exchange(_isHeld, true)) return;
    _timeAtPointerDown = Engine::Get().clock.realTime;
    OnTouchChanged(eAButtonTouchType::PRESSED, 0);
}

void WorldInputAButton::Release(float minimalDuration) {
    if (!std::exchange(_isHeld, false)) return;
    if (!isInteractable()) minimalDuration = _kLongerThanATap;
    const auto duration = static_cast<float>(Engine::Get().clock.realTime - _timeAtPointerDown);
    // With a minimum of 1.01, a hold of .2 seconds is reported as 1.01 and one of 3 seconds as 3.
    OnTouchChanged(eAButtonTouchType::RELEASED, std::max(duration, minimalDuration));
}
