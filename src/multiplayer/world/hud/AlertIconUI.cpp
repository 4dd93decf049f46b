/*
 * Animates an alert icon and its timer panel from one state to the next. ChangeState only notes
 * the state to reach; OnUpdate then advances ScaleOut or ScaleIn by one frame at a time. The old
 * look shrinks away, the sprites are swapped at zero size, and the new look grows beyond full size
 * before it settles at 1. SetUp has to run first, since it finds the panel and label that the
 * others use.
 */
#include "multiplayer/world/hud/AlertIconUI.h"

#include "app/FernwickUtils.h"
#include "engine/core/Engine.h"
#include "engine/core/SceneObject.h"
#include "engine/resources/Resources.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Label.h"

void AlertIconUI::SetUp() {
    _timerTextPanel = object().parent()->FindDeep("TimerCanvasGroup")->Get<CanvasGroup>();
    _timerText = _timerTextPanel->object().GetInChildren<Label>(true);
    _timerTextPanel->alpha = 0;
    SetScale(0);
}

void AlertIconUI::ChangeState(int state, double nextStateTime, bool looksTheSame) {
    // Asking again for the state already headed for neither starts a change nor breaks off one
    // under way.
    _changingState = !looksTheSame && (_changingState || state != _stateAnimatingTowards);
    _stateAnimatingTowards = state;
    _nextStateTimeStamp = nextStateTime;
    // A time of zero or less means that nothing is counted down, so the text is switched off.
    _timerText->object().SetActive(nextStateTime > 0);
    if (_changingState) _idleTween.Kill();
}

void AlertIconUI::OnUpdate() {
    using enum AlertAnimationState;
    const float seconds = Engine::Get().clock.delta;
    if (_changingState) {
        if (_alertAnimState == SCALED_IN || _alertAnimState == SCALING_OUT) ScaleOut(seconds);
        else if (IsShownIn(_stateAnimatingTowards)) ScaleIn(seconds);
    }
    if (_alertAnimState != SCALING_OUT && _alertAnimState != SCALED_OUT) ShowTimeLeft();
}

void AlertIconUI::ShowTimeLeft() {
    _timerText->SetText(FernwickUtils::GetPrettyStringTimeLeftUntilDateTime(_nextStateTimeStamp));
}

void AlertIconUI::ScaleOut(float seconds) {
    // Done once, on the first frame out, so that no running tween fights the scale set below.
    if (_alertAnimState != AlertAnimationState::SCALING_OUT) {
        _alertAnimState = AlertAnimationState::SCALING_OUT;
        KillTweens(&object(), true);
    }
    _timerTextPanel->alpha = std::max(_timerTextPanel->alpha - kFadeSpeed * seconds, 0.f);
    SetScale(std::max(scale() - kScaleOutSpeed * seconds, 0.f));
    // Size and fade have speeds of their own; the slower one decides when the icon is out.
    if (_timerTextPanel->alpha > 0 || scale() > 0) return;
    _alertAnimState = AlertAnimationState::SCALED_OUT;
    // A state that is not shown ends here, at zero size. Any other goes on to ScaleIn.
    _changingState = IsShownIn(_stateAnimatingTowards);
}

void AlertIconUI::ScaleIn(float seconds) {
    using enum AlertAnimationState;
    if (_alertAnimState == SCALED_OUT) {
        SetAlertSprites(_stateAnimatingTowards);
        _alertAnimState = SCALING_IN;
    } else if (_alertAnimState == SCALING_IN) {
        SetScale(std::min(scale() + kScaleInSpeed * seconds, kScaledInEnlargedSize));
        if (scale() >= kScaledInEnlargedSize) _alertAnimState = SCALED_IN_ENLARGED;
    } else {
        // Clamped so that a long frame cannot undershoot: 1.02 less a step of 0.05 gives 1, not
        // 0.97.
        SetScale(std::max(scale() - kScaleInSpeed * seconds, 1.f));
        _timerTextPanel->alpha = std::min(_timerTextPanel->alpha + kFadeSpeed * seconds, 1.f);
        if (scale() > 1 || _timerTextPanel->alpha < 1) return;
        _alertAnimState = SCALED_IN;
        _changingState = false;
        // A state that the player has already clicked no longer pulses for attention.
        if (_stateAnimatingTowards != LastClickedState()) ScaleIdly();
    }
}

void AlertIconUI::ScaleIdly() {
    // It repeats until killed, which ChangeState and OnButtonPress do through _idleTween.
    _idleTween = ScaleTo(object(), kIdleScaleEnlargedSize, kIdleScaleTime).SetLoops(-1, true);
}

void AlertIconUI::OnButtonPress() {
    LastClickedState() = _stateAnimatingTowards;
    _idleTween.Kill();
    _alertAnimState = AlertAnimationState::SCALED_IN;
    _timerTextPanel->alpha = 1;
    SetScale(1);
}

void AlertIconUI::ShowSprites(const std::string& path, const std::string& pressedPath) {
    SetNewSprites(Resources::GetSprite(path), Resources::GetSprite(pressedPath));
}

float AlertIconUI::scale() const { return object().transform().localScale().x; }
void AlertIconUI::SetScale(float scale) { object().transform().SetLocalScale({scale, scale, 1}); }
