/*
 * Shows a row of sprites one after another on the object's Image or, without one, its
 * SpriteRenderer, choosing the frame from the time added up since the start or the last Restart.
 */
#include "engine/animation/FrameAnimation.h"

#include "engine/core/Engine.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Image.h"
#include "engine/world/SpriteRenderer.h"

REGISTER_COMPONENT(FrameAnimation);

void FrameAnimation::Describe(ComponentType& type) {
    type.Field("frames", &FrameAnimation::frames);
    type.Field("frameSeconds", &FrameAnimation::frameSeconds);
    type.Field("loops", &FrameAnimation::loops);
}

void FrameAnimation::Restart() {
    _time = 0;
    Show();
}

void FrameAnimation::OnUpdate() {
    _time += Engine::Get().clock.delta;
    Show();
}

void FrameAnimation::Show() {
    if (frames.empty()) return;
    // At .1 seconds a frame, a time of .55 gives 5; with four frames that is frame 1 when looping,
    // otherwise the last, 3. The lower limit prevents a division by zero.
    auto frame = static_cast<std::size_t>(_time / std::max(frameSeconds, .001f));
    frame = loops ? frame % frames.size() : std::min(frame, frames.size() - 1);
    if (auto* image = object().Get<Image>()) image->sprite = frames[frame];
    else if (auto* renderer = object().Get<SpriteRenderer>()) renderer->sprite = frames[frame];
}
