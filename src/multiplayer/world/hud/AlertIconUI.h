#pragma once

#include <vector>

#include "engine/core/Tween.h"
#include "ui/ButtonUIImageSwapper.h"

class CanvasGroup;
class Label;

// The picture on an event's alert, and the time until the event goes on. Whenever it does, the old picture shrinks away
// and the new one pops up and pulses, until the player has pressed it once.
class AlertIconUI : public ButtonUIImageSwapper {
public:
    void OnButtonPress();

    void OnUpdate() override;

protected:
    void SetUp() override;
    void ChangeState(int state, double nextStateTime, bool looksTheSame = false);
    virtual bool IsShownIn(int state) const = 0;
    virtual void SetAlertSprites(int state) = 0;
    // The state in which the player last pressed an alert of this kind.
    virtual int& LastClickedState() = 0;
    void ShowSprites(const std::string& path, const std::string& pressedPath);

    int _stateAnimatingTowards = 0;
    bool _changingState = false;

private:
    enum class AlertAnimationState { SCALING_IN, SCALED_IN_ENLARGED, SCALED_IN, SCALING_OUT, SCALED_OUT };

    void ScaleOut(float seconds);
    void ScaleIn(float seconds);
    void ScaleIdly();
    void ShowTimeLeft();
    float scale() const;
    void SetScale(float scale);

    static constexpr float kScaledInEnlargedSize = 1.5f, kIdleScaleEnlargedSize = 1.25f, kIdleScaleTime = .8f;
    static constexpr float kScaleInSpeed = 7, kScaleOutSpeed = 9, kFadeSpeed = 5;  // a second

    Ref<CanvasGroup> _timerTextPanel;
    Ref<Label> _timerText;
    AlertAnimationState _alertAnimState = AlertAnimationState::SCALED_OUT;
    Tween _idleTween;
    double _nextStateTimeStamp = 0;  // 0: none
};
