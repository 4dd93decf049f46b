#pragma once

#include "engine/core/Steps.h"
#include "world/hud/WorldHudBtn.h"

class AlertIconUI;
class CanvasGroup;
class MPWorldUI;
class TutorialTipArrowUI;

// Tells of an event at the left edge of a world's screen, from where it slides in. Pressed, it leads there.
class AlertUI : public Component {
public:
    Ref<WorldHudBtn> alertButton;

    void SetUp();
    void SetPositionIn();
    void SetPositionOut();
    void TweenIn();
    void TweenOut();
    // An arrow below it, for newcomers.
    void SetUpFtueArrow();
    void DestroyFtueArrow();
    bool hasFtueArrow() const { return static_cast<bool>(_ftueAlertArrowUI); }
    bool isTweenedIn() const { return _isTweenedIn; }

    void OnCreate() override;

protected:
    Ref<AlertIconUI> _button;
    Ref<MPWorldUI> _worldUI;

private:
    void PressedHandler();
    void SetPosition(glm::vec2 position, bool isIn);
    Steps SlideIn();
    Steps SlideOut();

    static constexpr float kOutPositionX = -150, kInOutDuration = .3f, kArrowBounceSpeed = .75f, kAlertTipRotation = 180;
    static constexpr float kTimerHeight = 56;  // between button and arrow
    static constexpr const char* kTipArrowTemplate = "UI/Shared/Ftue/Arrow_Tip";

    Ref<CanvasGroup> _canvasGroup;
    Ref<TutorialTipArrowUI> _ftueAlertArrowUI;
    glm::vec2 _inPosition{0}, _outPosition{0};
    bool _isTweenedIn = false;
};
