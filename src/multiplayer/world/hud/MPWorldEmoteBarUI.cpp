/*
 * Slides a row of buttons in and out and passes their presses on as events. Both directions go
 * through Slide, which alone turns input back on, and only once the row has arrived. When out, the
 * object is inactive.
 */
#include "multiplayer/world/hud/MPWorldEmoteBarUI.h"

#include "engine/core/Tween.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/CanvasGroup.h"

REGISTER_COMPONENT(MPWorldEmoteBarUI);

void MPWorldEmoteBarUI::Describe(ComponentType& type) {
    type.Handler("EmoteBtnPressed", &MPWorldEmoteBarUI::EmoteBtnPressed);
    type.Handler("BackBtnPressed", &MPWorldEmoteBarUI::BackBtnPressed);
}

void MPWorldEmoteBarUI::OnCreate() { _canvasGroup = object().Get<CanvasGroup>(); }

void MPWorldEmoteBarUI::SetPositionOut() {
    object().transform().SetAnchoredPosition({0, _kOutPositionY});
    _canvasGroup->interactable = false;
    object().SetActive(false);
}

void MPWorldEmoteBarUI::TweenIn() {
    object().SetActive(true);
    Start(Slide(_kInPositionY, true));
}

void MPWorldEmoteBarUI::TweenOut() { Start(Slide(_kOutPositionY, false)); }

Steps MPWorldEmoteBarUI::Slide(float y, bool isIn) {
    // An earlier slide is ended first; otherwise its last lines could set interactable and active
    // for the wrong end.
    StopOtherSteps();
    _canvasGroup->interactable = false;
    KillTweens(&object());
    co_await MoveAnchoredTo(object(), {0, y}, _kInOutDuration).SetEase(Ease::Linear).Done();
    _canvasGroup->interactable = isIn;
    object().SetActive(isIn);
}
