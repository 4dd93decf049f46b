/*
 * Sends where a touch begins as a share of the display: 480 of 1920 across becomes 0.25.
 */
#include "multiplayer/world/hud/MPWorldTouch.h"

#include "engine/display/Display.h"
#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(MPWorldTouch);

void MPWorldTouch::OnPointerDown(const PointerEvent& event) {
    TouchDownEvent(event.touch.position / glm::vec2(Display::size()));
}
