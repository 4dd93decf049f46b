#pragma once

#include "content/Direction.h"

class SceneObject;
class TutorialTipArrowUI;

// Points at a control for a player who sees it for the first time.
class FTUE {
public:
    // An arrow among the children of `baseTransform` that bounces above another widget, or on that side of it.
    static TutorialTipArrowUI* SetUpFTUEArrow(SceneObject& baseTransform, SceneObject& arrowFocusTransform,
                                              eDirection from = eDirection::UP);
    static void DestroyFtueArrow(TutorialTipArrowUI* ftueArrowUI);

private:
    static constexpr float kArrowBounceSpeed = .75f, kHeight = 160, kGap = 90;
};
