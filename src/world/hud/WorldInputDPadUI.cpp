/*
 * Picks one direction per update from a finger, the mouse or the keys, in that order, and tells
 * listeners when it changes. Finger and mouse count only while _enabled is set, and their angle
 * around the pad's origin gives the direction. Keys also work while the pad is out, unless HudKeys
 * claims them for the buttons. All of them end in SetDirection, which keeps direction, sprite and
 * event in step.
 */
#include "world/hud/WorldInputDPadUI.h"

#include <algorithm>
#include <cmath>

#include "engine/core/Tween.h"
#include "engine/input/Input.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Canvas.h"
#include "world/hud/HudKeys.h"

REGISTER_COMPONENT(WorldInputDPadUI);

void WorldInputDPadUI::Describe(ComponentType& type) {
    type.Field("dPadOff", &WorldInputDPadUI::dPadOff);
    type.Field("dPadUp", &WorldInputDPadUI::dPadUp);
    type.Field("dPadDown", &WorldInputDPadUI::dPadDown);
    type.Field("dPadRight", &WorldInputDPadUI::dPadRight);
    type.Field("dPadLeft", &WorldInputDPadUI::dPadLeft);
}

void WorldInputDPadUI::OnCreate() {
    _sprite = object().Find("Sprite")->Get<Image>();
    // The resting height is noted here, since both ways in return to it after the pad has been
    // moved out.
    _startingPositionY = object().transform().anchoredPosition().y;
}

void WorldInputDPadUI::OnUpdate() {
    // isEnabled() is the switch of the component, while _enabled tells whether the pad may be
    // touched.
    if (!isEnabled()) return;
    if (_enabled) {
        if (const auto finger = FindSteeringFinger()) return UpdateDirectionFromTouchPosition(*finger);
        if (const auto mouse = FindMouseOnPad()) return UpdateDirectionFromTouchPosition(*mouse);
    }
    SetDirection(HudKeys::AreForButtons() ? eDirection::NONE : DirectionOfKeys());
}

// A finger that begins on the pad takes over; the last one that does so counts.
std::optional<glm::vec2> WorldInputDPadUI::FindSteeringFinger() {
    std::optional<glm::vec2> found;
    for (const Touch& touch : Input::touches()) {
        // The mouse is listed among the touches, but FindMouseOnPad deals with it by other rules.
        if (touch.id == Input::kMouse) continue;
        const bool isTracked = touch.id == _trackingTouch;
        if (touch.phase == Touch::Began) {
            if (PlaceOnPad(touch.position)) _trackingTouch = touch.id;
            else if (isTracked) _trackingTouch = -1;  // the last one was lifted while the pad was away
        } else if (isTracked && touch.phase == Touch::Ended) {
            _trackingTouch = -1;
            break;
        }
        if (touch.id == _trackingTouch) found = touch.position;
    }
    return found;
}

std::optional<glm::vec2> WorldInputDPadUI::FindMouseOnPad() const {
    const auto mouse = std::ranges::find(Input::touches(), Input::kMouse, &Touch::id);
    // The mouse is not tracked as a finger is: once it leaves the pad, the keys take over in the
    // same update.
    if (mouse == Input::touches().end() || mouse->phase == Touch::Ended || !PlaceOnPad(mouse->position)) return {};
    return mouse->position;
}

static constexpr std::pair<const char*, eDirection> kKeys[] = {
    {"Up", eDirection::UP},     {"W", eDirection::UP},   {"Down", eDirection::DOWN},   {"S", eDirection::DOWN},
    {"Left", eDirection::LEFT}, {"A", eDirection::LEFT}, {"Right", eDirection::RIGHT}, {"D", eDirection::RIGHT}};

bool WorldInputDPadUI::IsAKeyHeld() {
    return std::ranges::any_of(kKeys, [](const auto& key) { return Input::IsKeyHeld(key.first); });
}

// Of several keys the one pressed last counts.
eDirection WorldInputDPadUI::DirectionOfKeys() {
    eDirection held = eDirection::NONE;
    bool isStillHeld = false;
    for (const auto& [key, way] : kKeys) {
        // If two keys go down in the same frame, the one that stands first in kKeys wins.
        if (Input::WentDown(key)) return _keyDirection = way;
        if (!Input::IsKeyHeld(key)) continue;
        held = way;
        isStillHeld |= way == _keyDirection;
    }
    // Suppose Up is held and Right is pressed: Right is returned and remembered. While both are
    // held, Right stays, because isStillHeld finds it again. When Right is released, only Up is
    // left in held and takes over; without any key the result is NONE.
    return _keyDirection = isStillHeld ? _keyDirection : held;
}

std::optional<glm::vec2> WorldInputDPadUI::PlaceOnPad(glm::vec2 touchPosition) const {
    const auto* canvas = object().GetInParents<Canvas>();
    if (!canvas) return {};
    // In the pad's own coordinates the length of the place is its distance from the pad's origin,
    // which decides whether it is on the pad.
    const glm::vec2 place = object().transform().ToLocal(canvas->ToWorld(touchPosition));
    if (glm::length(place) > _kTouchDistance) return {};
    return place;
}

void WorldInputDPadUI::UpdateDirectionFromTouchPosition(glm::vec2 touchPosition) {
    const auto place = PlaceOnPad(touchPosition);
    // A steering finger that has slid off the pad has no place, so the last direction stays. The
    // minus flips y: a place of (1, 0) gives 0 degrees, (0, -1) gives 90 and (0, 1) gives -90.
    if (place) SetDirection(HelperMethods::GetDirectionFromAngle(glm::degrees(std::atan2(-place->y, place->x))));
}

void WorldInputDPadUI::SetDirection(eDirection newDirection) {
    // Called on nearly every update, so listeners hear only of changes.
    if (newDirection == direction) return;
    direction = newDirection;
    switch (direction) {
        case eDirection::NONE: _sprite->sprite = dPadOff; break;
        case eDirection::UP: _sprite->sprite = dPadUp; break;
        case eDirection::DOWN: _sprite->sprite = dPadDown; break;
        case eDirection::RIGHT: _sprite->sprite = dPadRight; break;
        case eDirection::LEFT: _sprite->sprite = dPadLeft; break;
    }
    DirectionChangedEvent(direction);
}

void WorldInputDPadUI::SetPositionIn() {
    object().transform().SetAnchoredPosition({object().transform().anchoredPosition().x, _startingPositionY});
    _tutorialATip.SetWidgetIn(object(), true);
    SetEnabled(true);
}

void WorldInputDPadUI::SetPositionOut() {
    object().transform().SetAnchoredPosition({object().transform().anchoredPosition().x, _kOutPositionY});
    _tutorialATip.SetWidgetIn(object(), false);
    SetEnabled(false);
}

Steps WorldInputDPadUI::TweenIn() {
    // SetEnabled clears this again, on arrival or when a TweenOut comes first.
    _isComing = true;
    _tutorialATip.SetWidgetIn(object(), true);
    co_await MoveAnchoredTo(object(), Axis::Y, _startingPositionY, _kInOutDuration).SetEase(Ease::Linear).Done();
    SetEnabled(true);
}

Steps WorldInputDPadUI::TweenOut() {
    _tutorialATip.SetWidgetIn(object(), false);
    // Comes before the slide, so a finger on the pad stops steering at once and not when the pad
    // has gone.
    SetEnabled(false);
    co_await MoveAnchoredTo(object(), Axis::Y, _kOutPositionY, _kInOutDuration).SetEase(Ease::Linear).Done();
}

void WorldInputDPadUI::SetEnabled(bool enabled) {
    _enabled = enabled;
    _isComing = false;
    // Drops a direction that a touch has set, which nobody would otherwise end at this moment. A
    // key still held sets its direction again in the next update.
    if (!enabled) SetDirection(eDirection::NONE);
}

void WorldInputDPadUI::SetATipActive(bool active) { _tutorialATip.SetActive(object(), active); }
