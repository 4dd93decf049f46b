/*
 * Follows a press from finger down to click and keeps the button's picture and face in step with
 * it. SetDown is where the pressed state changes, called by the pointer methods and OnDisable, and
 * ShowState picks the picture there and on each update. A click counts only if the button was
 * interactable at pointer down, and Press checks that again.
 */
#include "engine/ui/Button.h"

#include "engine/core/SceneObject.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/CanvasGroup.h"

REGISTER_COMPONENT(Button);

// How far the face of a pressed button sinks: the height of its lip.
static constexpr float kSink = 12;

void Button::Describe(ComponentType& type) {
    type.Field("interactable", &Button::interactable);
    type.Field("pressed", &Button::pressed);
    type.Field("pressedSprite", &Button::pressedSprite);
    type.Field("disabledSprite", &Button::disabledSprite);
    type.Field("image", &Button::image);
    type.Field("face", &Button::face);
}

void Button::OnCreate() {
    if (!image) image = object().Get<Image>();
    // Both start equal, so the first ShowState doesn't take the picture for one set from outside.
    if (image) _normal = _shown = image->sprite;
}

bool Button::isInteractable() const { return interactable && isRunning() && CanvasGroup::IsInteractable(object()); }

void Button::Press() {
    if (!isInteractable()) return;
    pressed();
    PressedEvent();
}

void Button::OnPointerDown(const PointerEvent&) {
    _isClickHeard = isInteractable();
    if (_isClickHeard) SetDown(true);
}

void Button::OnDisable() { SetDown(false); }

void Button::SetDown(bool down) {
    // Up, exit and disable can all follow one press; stopping when nothing changes moves the face
    // back just once. The shift is relative, so a y of 40 goes to 28 and back to 40.
    if (std::exchange(_down, down) == down) return;
    if (face) {
        const glm::vec2 place = face->transform().anchoredPosition();
        face->transform().SetAnchoredPosition({place.x, place.y + (down ? -kSink : kSink)});
    }
    ShowState();
}

// A picture that other code has given the widget meanwhile becomes the normal one.
void Button::ShowState() {
    if (!image) return;
    // Has to come before the sprite is overwritten below, since the difference from _shown is the
    // only sign of a change from outside.
    if (image->sprite != _shown) _normal = image->sprite;
    // Disabled wins over pressed, and a state without a picture of its own falls through to the
    // next.
    const auto& wanted = !interactable && disabledSprite ? disabledSprite
                         : _down && pressedSprite        ? pressedSprite
                                                         : _normal;
    image->sprite = _shown = wanted;
}
