/*
 * Joins the direction pad and the A button: passes on their events, slides them in and out, and
 * fades both while the player uses keys. Both start outside and wait for a call to come in.
 */
#include "world/hud/WorldInputUI.h"

#include "engine/templates/ComponentType.h"
#include "engine/ui/CanvasGroup.h"
#include "ui/KeyChoices.h"
#include "ui/Taps.h"

REGISTER_COMPONENT(WorldInputUI);

void WorldInputUI::Describe(ComponentType& type) {
    type.Field("dPad", &WorldInputUI::_dPad);
    type.Field("faceBtns", &WorldInputUI::_faceBtns);
}

void WorldInputUI::OnCreate() {
    _isPlayedByKeys = KeyChoices::IsPlayerUsingKeys();
    SetFaint(_isPlayedByKeys, 0);
}

void WorldInputUI::OnUpdate() {
    // A finger on the screen outweighs a key in the same frame. With neither, the last answer
    // stands, so letting go of a key does not bring the widgets back.
    if (!Input::touches().empty()) _isPlayedByKeys = false;
    else _isPlayedByKeys |= WorldInputDPadUI::IsAKeyHeld() || PlayerHoldsEnter() || Input::IsKeyHeld("Left Shift");
    SetFaint(_isPlayedByKeys && !_dPad->isATipActive() && !_faceBtns->isATipActive(), kFadeDuration);
}

void WorldInputUI::SetFaint(bool isFaint, float duration) {
    // Asked every frame; without this the fade would be started anew each time.
    if (std::exchange(_isFaint, isFaint) == isFaint) return;
    _fade.Kill();
    _fade = FadeTo(*object().Get<CanvasGroup>(), isFaint ? kFaint : 1, duration);
}

void WorldInputUI::OnStart() {
    _dPad->SetPositionOut();
    _faceBtns->SetPositionOut();
    _dPad->DirectionChangedEvent.Add(this, &WorldInputUI::DirectionChanged);
    _faceBtns->OnTouchChanged.Add(this, &WorldInputUI::TouchChanged);
}

void WorldInputUI::TweenIn() {
    StopAllSteps();
    TweenInDPad();
    TweenInA();
}

void WorldInputUI::TweenInDPad() { SlideDPad(_dPad->TweenIn()); }
void WorldInputUI::TweenInA() { Start(_faceBtns->TweenIn()); }
void WorldInputUI::TweenOutDPad() { SlideDPad(_dPad->TweenOut()); }

// One way ends the other: a pad that leaves must not work because it would just have arrived.
void WorldInputUI::SlideDPad(Steps way) {
    _dPadSlide.Stop();
    _dPadSlide = Start(std::move(way));
}

void WorldInputUI::TweenOut() {
    // Otherwise a TweenIn still under way could make the A button available after it has left.
    StopAllSteps();
    TweenOutDPad();
    Start(_faceBtns->TweenOut());
}

void WorldInputUI::ResetFaceButtons() {
    StopAllSteps();
    _faceBtns->ResetFaceButtons();
}
