#pragma once

#include <memory>
#include <vector>

#include "engine/core/Component.h"

class ComponentType;
class Sprite;

// Shows pictures one after another on its image.
class UIImageAnimation : public Component {
public:
    static void Describe(ComponentType& type);

    enum class eLoopType { None, Repeat, PingPong };

    bool play = true;
    float delay = 0;              // seconds before the first picture changes
    bool onlyDelayOnPlay = true;  // not before each round
    bool hideImageWhenDelayed = false;
    int fps = 60;  // sixtieths of a second that a picture stays
    eLoopType loopType = eLoopType::None;
    std::vector<std::shared_ptr<const Sprite>> sprites;
    bool setNativeSize = true;

    void SetSprite(int index);
    int spriteIndex() const { return _spriteIndex; }

    void OnCreate() override;
    void OnUpdate() override;

private:
    void Advance();
    void Delay();

    int _spriteIndex = 0, incrementAmount = 1;
    float _delayCountdown = 0, _animationCountdown = 0;
};
