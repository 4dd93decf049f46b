#pragma once

#include "engine/ui/Image.h"

// An arrow that bounces above a button of the world's screen, until it is taken away.
class TrainerTutorialTipUI : public Component {
public:
    void SetUp();
    void Remove();
    void OnCreate() override;

private:
    void Bounce();

    static constexpr float kHightOffButtonBounceTopPoint = 85, kRangeOfButtonBounce = 40;
    static constexpr float kArrowTimeToAppear = .2f, kArrowTimeToDisappear = .2f, kLengthOfArrowLoop = .45f;
    static constexpr int kTweenInfinate = -1;

    Ref<Image> _arrow;
};
