/*
 * Turns pointer events on a Button into short and long presses, and switches both its look and
 * whether it reacts. OnPointerDown notes the time, OnUpdate watches for the long press threshold
 * and the end of a lock, and OnPointerUp decides which event follows. Init must come first, since
 * it remembers the look that ShowAvailable later brings back.
 */
#include "ui/MenuBtnBase.h"

#include "engine/core/Engine.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/CanvasGroup.h"

REGISTER_COMPONENT(MenuBtnBase);

static constexpr Color kInk{.169f, .106f, .239f};      // a title on a disabled button, whatever its colour otherwise
static constexpr float kUnavailableFace = .45f;  // how much is left to see of what stands on a disabled button

void MenuBtnBase::Describe(ComponentType& type) {
    type.Field("longPressThreshold", &MenuBtnBase::longPressThreshold);
    type.Field("unavailableSprite", &MenuBtnBase::unavailableSprite);
    type.Field("lockAfterPress", &MenuBtnBase::_lockForDelayAfterPress);
    type.Field("lockSeconds", &MenuBtnBase::_lockDelaySeconds);
}

void MenuBtnBase::Init() {
    if (_btn) return;
    // The Button is required, and so is an image, on it or on this object. The label may be
    // missing.
    _btn = object().Get<Button>();
    if (!_btn->image) _btn->image = object().Get<Image>();
    _availableSprite = _btn->image->sprite;
    if (SceneObject* label = object().FindDeep("Label")) _titleLabel = label->Get<Label>();
    if (_titleLabel) _availableTitle = _titleLabel->color;
}

void MenuBtnBase::SetTitle(const std::string& title) {
    Init();
    if (_titleLabel) _titleLabel->SetText(title);
}

void MenuBtnBase::SetEnabled(bool isEnabled) {
    Init();
    // Kept apart from the Button's own state, which a lock changes for a while.
    _isEnabled = isEnabled;
    ShowAvailable(isEnabled);
    _btn->SetInteractable(isEnabled);
}

void MenuBtnBase::ShowAvailable(bool isAvailable) {
    ShowSprite(isAvailable ? _availableSprite : unavailableSprite);
    CanvasGroup* face = _btn->face ? _btn->face->Get<CanvasGroup>() : nullptr;
    if (face) face->alpha = isAvailable ? 1 : kUnavailableFace;
    if (_titleLabel) _titleLabel->color = isAvailable ? _availableTitle : kInk;
}

void MenuBtnBase::ShowSprite(const std::shared_ptr<const Sprite>& sprite) {
    // Without a sprite the image keeps the one it has, so a button with no unavailableSprite only
    // changes its face and title.
    if (sprite) _btn->image->SetSprite(sprite);
}

void MenuBtnBase::OnUpdate() {
    const double now = Engine::Get().clock.time;
    if (_lockedUntil >= 0 && now >= _lockedUntil) {
        _lockedUntil = -1;
        // Restores what SetEnabled last asked for, so a button disabled during the lock stays
        // disabled.
        _btn->SetInteractable(_isEnabled);
    }
    if (longPressThreshold <= 0 || !isPointerDown || longPressTriggered) return;
    if (now - timePressStarted > longPressThreshold) {
        // Set first, so that one press starts only one long press, however long it is held.
        longPressTriggered = true;
        LongPressStarted();
    }
}

void MenuBtnBase::OnPointerDown(const PointerEvent&) {
    if (!_btn->isInteractable()) return;
    timePressStarted = Engine::Get().clock.time;
    isPointerDown = true;
    longPressTriggered = false;
}

void MenuBtnBase::OnPointerUp(const PointerEvent&) {
    // Both are cleared before the check below, or a button disabled while held would keep them. If
    // the pointer left it, isPointerDown is already false and no short press follows.
    const bool wasDown = std::exchange(isPointerDown, false), wasLong = std::exchange(longPressTriggered, false);
    if (!_btn->isInteractable()) return;
    if (wasLong) LongPressEnded();
    else if (wasDown) Press();
    if (!_lockForDelayAfterPress) return;
    // Locks after the handlers ran, so a SetEnabled(true) among them doesn't lift it. The look
    // stays, as ShowAvailable isn't called. With .5 seconds, a release at 12 locks until 12.5.
    _btn->SetInteractable(false);
    _lockedUntil = Engine::Get().clock.time + _lockDelaySeconds;
}
