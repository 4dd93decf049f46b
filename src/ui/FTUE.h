#pragma once

class SceneObject;
class TutorialTipArrowUI;

// Points at a control for a player who sees it for the first time.
class FTUE {
public:
    // An arrow below `baseTransform` that bounces above another widget.
    static TutorialTipArrowUI* SetUpFTUEArrow(SceneObject& baseTransform, const SceneObject& arrowFocusTransform);
    static void DestroyFtueArrow(TutorialTipArrowUI* ftueArrowUI);

private:
    static constexpr float kArrowBounceSpeed = .75f, kAlertTipRotation = 180, kHeightAboveFocus = 1.5f;
};
