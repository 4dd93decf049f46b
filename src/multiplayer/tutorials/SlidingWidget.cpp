/*
 * Moves the holder between its place in the template and a height off the screen, and keeps it
 * inactive while it is out.
 */
#include "multiplayer/tutorials/SlidingWidget.h"

#include "engine/core/Tween.h"
#include "engine/templates/ComponentType.h"

void SlidingWidget::Describe(ComponentType& type) {
    type.Field("holder", &SlidingWidget::_holder);
    type.Field("outPositionY", &SlidingWidget::_outPositionY);
}

void SlidingWidget::OnCreate() {
    Transform& place = _holder->transform();
    // Has to be read before the next line moves the holder away, or TweenIn would have no place to
    // return to.
    _startingPositionY = place.anchoredPosition().y;
    place.SetAnchoredPosition({place.anchoredPosition().x, _outPositionY});
    _holder->SetActive(false);
}

void SlidingWidget::TweenIn() { Start(Slide(true)); }
void SlidingWidget::TweenOut() { Start(Slide(false)); }

Steps SlidingWidget::Slide(bool isIn) {
    // A slide that is still running must end here; otherwise its last line could switch the holder
    // off after a newer TweenIn.
    StopOtherSteps();
    KillTweens(_holder.get());
    if (isIn) _holder->SetActive(true);
    const float y = isIn ? _startingPositionY : _outPositionY;
    co_await MoveAnchoredTo(*_holder, Axis::Y, y, _kInOutDuration).SetEase(Ease::Linear).Done();
    _holder->SetActive(isIn);
}
