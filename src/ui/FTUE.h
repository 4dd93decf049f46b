#pragma once

class SceneObject;
class TutorialTipArrowUI;

// Points at a control for a player who sees it for the first time.
class FTUE {
public:
    // An arrow among the children of `baseTransform` that bounces above another widget, or below it.
    static TutorialTipArrowUI* SetUpFTUEArrow(SceneObject& baseTransform, const SceneObject& arrowFocusTransform,
                                              bool isBelow = false);
    static void DestroyFtueArrow(TutorialTipArrowUI* ftueArrowUI);

private:
    static constexpr float kArrowBounceSpeed = .75f, kAlertTipRotation = 180, kDistance = 1.5f;
};
