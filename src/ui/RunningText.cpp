/*
 * Puts a label that fits at 0 and moves a longer one left in each frame. SetText starts it at the
 * right end of the room.
 */
#include "ui/RunningText.h"

#include "engine/core/Engine.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Label.h"

REGISTER_COMPONENT(RunningText);

void RunningText::SetText(const std::string& text) {
    object().SetActive(!text.empty());
    object().Get<Label>()->SetText(text);
    MoveTo(RoomWidth());
}

float RunningText::RoomWidth() const { return object().parent()->transform().size().x; }

void RunningText::MoveTo(float x) {
    Transform& place = object().transform();
    place.SetAnchoredPosition({x, place.anchoredPosition().y});
}

void RunningText::OnLateUpdate() {
    const float width = object().Get<Label>()->preferredWidth();
    if (width < RoomWidth()) return MoveTo(0);
    const float x = object().transform().anchoredPosition().x - kSpeed * Engine::Get().clock.delta;
    // A text 500 wide in a room of 300 runs from 300 to -500, 3.2 seconds, then starts again.
    MoveTo(width + x < 0 ? RoomWidth() : x);
}
