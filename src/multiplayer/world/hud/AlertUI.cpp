/*
 * Slides an event's alert between its place on the screen and one beyond the left edge, and hangs
 * a tip arrow below it on request. SetUp has to run before TweenIn, which does not slide without
 * the MPWorldUI found there. SetPositionIn and SetPositionOut jump, TweenIn and TweenOut slide,
 * and both pairs keep _isTweenedIn, which flips as a move begins, so that a repeated call starts
 * no second slide.
 */
#include "multiplayer/world/hud/AlertUI.h"

#include "app/UIBase.h"
#include "engine/ui/CanvasGroup.h"
#include "multiplayer/world/MPWorldUI.h"
#include "multiplayer/world/hud/AlertIconUI.h"
#include "ui/TutorialTipArrowUI.h"

void AlertUI::OnCreate() {
    _canvasGroup = object().Get<CanvasGroup>();
    alertButton = object().Get<WorldHudBtn>();
    _button = object().GetInChildren<AlertIconUI>(true);
    _inPosition = object().transform().anchoredPosition();
    _outPosition = {kOutPositionX, _inPosition.y};
}

void AlertUI::SetUp() {
    alertButton->SetUp();
    alertButton->PressedEvent.Add(this, &AlertUI::PressedHandler);
    _isTweenedIn = false;
    _worldUI = object().GetInParents<MPWorldUI>();
}

void AlertUI::PressedHandler() { _button->OnButtonPress(); }

void AlertUI::SetPositionIn() { SetPosition(_inPosition, true); }
void AlertUI::SetPositionOut() { SetPosition(_outPosition, false); }

void AlertUI::SetPosition(glm::vec2 position, bool isIn) {
    // A slide still under way would otherwise go on after the jump and could switch the object off
    // at its end.
    StopAllSteps();
    KillTweens(&object());
    object().SetActive(isIn);
    _isTweenedIn = isIn;
    object().transform().SetAnchoredPosition(position);
    _canvasGroup->interactable = isIn;
}

void AlertUI::TweenIn() {
    object().SetActive(true);
    // During a dialogue the alert stays outside with _isTweenedIn false, so a later call can still
    // bring it in.
    if (!_isTweenedIn && _worldUI && !_worldUI->IsDialogueActive()) Start(SlideIn());
}

void AlertUI::TweenOut() {
    if (_isTweenedIn && object().isActive()) Start(SlideOut());
}

Steps AlertUI::SlideIn() {
    StopOtherSteps();
    _isTweenedIn = true;
    KillTweens(&object());
    co_await MoveAnchoredTo(object(), _inPosition, kInOutDuration).SetEase(Ease::Linear).Done();
    if (_ftueAlertArrowUI) _ftueAlertArrowUI->TweenIn();
    _canvasGroup->interactable = true;
}

Steps AlertUI::SlideOut() {
    StopOtherSteps();
    // Presses are shut off before it leaves, whereas SlideIn allows them only on arrival.
    _canvasGroup->interactable = false;
    _isTweenedIn = false;
    if (_ftueAlertArrowUI) _ftueAlertArrowUI->TweenOut();
    KillTweens(&object());
    co_await MoveAnchoredTo(object(), _outPosition, kInOutDuration).SetEase(Ease::Linear).Done();
    object().SetActive(false);
}

void AlertUI::SetUpFtueArrow() {
    if (_ftueAlertArrowUI) return;
    _ftueAlertArrowUI = UI::Instantiate(kTipArrowTemplate, &object())->GetInChildren<TutorialTipArrowUI>();
    Transform& arrow = _ftueAlertArrowUI->object().transform();
    const glm::vec2 button = object().transform().size();
    arrow.SetLocalEuler({0, 0, kAlertTipRotation});
    // A button 100 high and an arrow 60 high give -(160 / 2) - 56 = -136.
    arrow.SetAnchoredPosition({0, -(button.y + arrow.size().y) / 2 - kTimerHeight});
    _ftueAlertArrowUI->lengthOfArrowLoop = kArrowBounceSpeed;
    _ftueAlertArrowUI->LoopArrowButtonBounce();
    _ftueAlertArrowUI->TweenIn();
}

void AlertUI::DestroyFtueArrow() {
    if (!_ftueAlertArrowUI) return;
    // The bounce loops on, so it has to end before its object goes.
    KillTweens(&_ftueAlertArrowUI->object());
    _ftueAlertArrowUI->object().Destroy();
    _ftueAlertArrowUI = nullptr;
}
