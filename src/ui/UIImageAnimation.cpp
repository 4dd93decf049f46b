/*
 * Steps through the sprites while play is true. OnUpdate lets the delay run out, then the time of
 * the current picture, and calls Advance, which picks the next one by loopType and may begin
 * another delay.
 */
#include "ui/UIImageAnimation.h"

#include "engine/core/Engine.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Image.h"

REGISTER_COMPONENT(UIImageAnimation);

static constexpr float kFrames = 60;  // a second

void UIImageAnimation::Describe(ComponentType& type) {
    type.Field("play", &UIImageAnimation::play);
    type.Field("delay", &UIImageAnimation::delay);
    type.Field("onlyDelayOnPlay", &UIImageAnimation::onlyDelayOnPlay);
    type.Field("hideImageWhenDelayed", &UIImageAnimation::hideImageWhenDelayed);
    type.Field("fps", &UIImageAnimation::fps);
    type.Field("loopType", &UIImageAnimation::loopType);
    type.Field("sprites", &UIImageAnimation::sprites);
    type.Field("setNativeSize", &UIImageAnimation::setNativeSize);
}

void UIImageAnimation::OnCreate() {
    // A higher fps is slower: 6 gives 6 / 60 = .1 seconds a picture.
    _animationCountdown = static_cast<float>(fps) / kFrames;
    if (play && !sprites.empty()) SetSprite(_spriteIndex);
    // Comes after SetSprite, which enables the image and would undo the hiding.
    Delay();
}

void UIImageAnimation::Delay() {
    _delayCountdown = delay;
    if (play && hideImageWhenDelayed && delay > 0) object().Get<Image>()->SetEnabled(false);
}

void UIImageAnimation::SetSprite(int index) {
    _spriteIndex = index;
    auto* image = object().Get<Image>();
    image->SetSprite(sprites.at(static_cast<std::size_t>(index)));
    // A null picture hides the image instead of leaving the last one there.
    image->SetEnabled(image->sprite != nullptr);
    if (setNativeSize && image->sprite) image->SetNativeSize();
}

void UIImageAnimation::OnUpdate() {
    if (!play || sprites.empty()) return;
    const float delta = Engine::Get().clock.delta;
    _delayCountdown = std::max(_delayCountdown - delta, 0.0f);
    if (_delayCountdown > 0) return;
    // Brings back an image that Delay has hidden, with the picture it had.
    if (!object().Get<Image>()->isEnabled()) SetSprite(_spriteIndex);
    _animationCountdown -= delta;
    if (_animationCountdown > 0) return;
    Advance();
    _animationCountdown = static_cast<float>(fps) / kFrames;
}

void UIImageAnimation::Advance() {
    const int count = static_cast<int>(sprites.size());
    int next = _spriteIndex + 1;
    if (loopType == eLoopType::None) {
        // At the end the last picture stays and play turns off.
        play = next < count;
        if (!play) return;
    } else if (loopType == eLoopType::Repeat) {
        next %= count;
    } else {
        // Four pictures run 0, 1, 2, 3, 2, 1, 0, 1: the direction turns on reaching an end, so
        // neither end shows twice in a row.
        next = std::clamp(_spriteIndex + incrementAmount, 0, count - 1);
        if (next < 1 || next >= count - 1) incrementAmount = next < 1 ? 1 : -1;
    }
    SetSprite(next);
    if (next == 0 && !onlyDelayOnPlay) Delay();
}
