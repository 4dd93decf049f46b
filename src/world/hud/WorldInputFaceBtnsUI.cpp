/*
 * Slides the corner of the A button in and out along y and decides when the button works. Going
 * out turns it off before the slide begins; coming in turns it on, unless it is withheld, only
 * once the slide has ended. Touches are handed on through OnTouchChanged, and a pause event,
 * whatever its value, makes the button let go.
 */
#include "world/hud/WorldInputFaceBtnsUI.h"

#include "engine/core/Engine.h"
#include "engine/core/Tween.h"
#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(WorldInputFaceBtnsUI);

void WorldInputFaceBtnsUI::OnCreate() {
    _aBtn = object().Find("A")->Get<WorldInputAButton>();
    _aBtn->OnTouchChanged.Add(this, &WorldInputFaceBtnsUI::TouchChanged);
    // Read before anything moves the corner, as this is the height it comes back to.
    _startingPositionY = object().transform().anchoredPosition().y;
    Engine::Get().PausedEvent.Add(this, &WorldInputFaceBtnsUI::GamePaused);
}

// An empty function would throw when called, so it is tested first.
void WorldInputFaceBtnsUI::MakeAvailable() { SetAButtonAvailable(!isAButtonWithheld || !isAButtonWithheld()); }

void WorldInputFaceBtnsUI::SetIn(bool isIn) {
    _isIn = isIn;
    _tutorialATip.SetWidgetIn(object(), isIn);
    if (!isIn) SetAButtonAvailable(false);
}

void WorldInputFaceBtnsUI::SetPositionIn() {
    object().transform().SetAnchoredPosition({object().transform().anchoredPosition().x, _startingPositionY});
    SetIn(true);
    MakeAvailable();
}

void WorldInputFaceBtnsUI::SetPositionOut() {
    object().transform().SetAnchoredPosition({object().transform().anchoredPosition().x, _kOutPositionY});
    SetIn(false);
}

Steps WorldInputFaceBtnsUI::TweenIn() {
    SetIn(true);
    co_await MoveAnchoredTo(object(), Axis::Y, _startingPositionY, _kInOutDuration).SetEase(Ease::Linear).Done();
    MakeAvailable();
}

Steps WorldInputFaceBtnsUI::TweenOut() {
    SetIn(false);
    co_await MoveAnchoredTo(object(), Axis::Y, _kOutPositionY, _kInOutDuration).SetEase(Ease::Linear).Done();
}

void WorldInputFaceBtnsUI::SetATipActive(bool active) { _tutorialATip.SetActive(object(), active); }

void WorldInputFaceBtnsUI::ResetFaceButtons() { _aBtn->LetGo(); }
