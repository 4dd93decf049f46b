#pragma once

#include <string>

#include "ui/rewards/GachaBall.h"

// A place where a capsule appears.
class GachaBallHolder : public Component {
public:
    Event<> AnimationFinishedEvent;

    // Each call makes one more capsule.
    void SetUp(const std::string& assetId, bool useBackground, float size, eGachaBallAnimationType animationType);

private:
    void BallAnimationFinishedHandler() { AnimationFinishedEvent(); }

    Ref<GachaBall> _ball;
};
