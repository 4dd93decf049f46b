/*
 * Slides a poster of the wanted Kibbo between its laid-out place and the same place shifted by
 * _outOffset. The moves share _tween and kill it before they begin, so that an unfinished TweenOut
 * cannot hide a poster that has just been called back.
 */
#include "multiplayer/world/hud/MPMovingKibbosWantedPopup.h"

#include "content/multiplayer/MPKibboDefs.h"
#include "content/multiplayer/MPMovingKibbosData.h"
#include "content/text/MPTextDefs.h"
#include "engine/templates/ComponentType.h"
#include "ui/Child.h"
#include "ui/kibbo/KibboImage.h"

REGISTER_COMPONENT(MPMovingKibbosWantedPopup);

void MPMovingKibbosWantedPopup::Describe(ComponentType& type) {
    // If this stays zero, both places coincide and only the active flag tells in from out.
    type.Field("outOffset", &MPMovingKibbosWantedPopup::_outOffset);
    type.Field("tweenDuration", &MPMovingKibbosWantedPopup::_kTweenDuration);
}

void MPMovingKibbosWantedPopup::OnCreate() {
    // Has to be read before SetPositionOut, which adds the offset to it.
    _inPosition = object().transform().anchoredPosition();
    SetPositionOut();
}

void MPMovingKibbosWantedPopup::SetUp(const MPMovingKibbosData& event, bool isFound) {
    FindChild<KibboImage>(*this, "Sheet/Kibbo")->SetKibbo(MPKibboDefs::AssetID(event.rewardKibboID));
    SetChildText(*this, "Sheet/Title", MPTextDefs::MOVING_KIBBOS_WANTED());
    SetChildText(*this, "Sheet/Name", MPKibboDefs::Name(event.rewardKibboID));
    ShowChild(*this, "Sheet/Found", isFound);
}

void MPMovingKibbosWantedPopup::SetPositionIn() {
    _tween.Kill();
    object().transform().SetAnchoredPosition(_inPosition);
    object().SetActive(true);
}

void MPMovingKibbosWantedPopup::SetPositionOut() {
    _tween.Kill();
    object().transform().SetAnchoredPosition(_inPosition + _outOffset);
    object().SetActive(false);
}

void MPMovingKibbosWantedPopup::TweenIn() {
    _tween.Kill();
    object().SetActive(true);
    // OutBack runs a little past the goal and settles back.
    _tween = MoveAnchoredTo(object(), _inPosition, _kTweenDuration).SetEase(Ease::OutBack);
}

void MPMovingKibbosWantedPopup::TweenOut() {
    if (!object().isActive()) return;
    _tween.Kill();
    // Starts from wherever the poster is, and hides it only on arrival.
    _tween = MoveAnchoredTo(object(), _inPosition + _outOffset, _kTweenDuration)
                 .OnComplete({this, [this] { object().SetActive(false); }});
}
