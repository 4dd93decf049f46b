/*
 * Moves a Kibbo's picture between its place at inY and a point 1000 units below. The picture is
 * changed while it is down there, or at once through SetKibbo. Each new movement first ends the
 * one that is running.
 */
#include "multiplayer/collection/machine/MPCombineKibboSprite.h"

#include "content/multiplayer/MPKibboDefs.h"
#include "engine/core/Tween.h"
#include "engine/templates/ComponentType.h"
#include "ui/kibbo/KibboIconMaterialHandler.h"
#include "ui/kibbo/KibboImage.h"

REGISTER_COMPONENT(MPCombineKibboSprite);

// The layout gives the first value; whoever places the sprite elsewhere has to set inY anew.
void MPCombineKibboSprite::OnCreate() { inY = object().transform().anchoredPosition().y; }

void MPCombineKibboSprite::SetY(float y) {
    KillTweens(&object());
    object().transform().SetAnchoredPosition({object().transform().anchoredPosition().x, y});
}

void MPCombineKibboSprite::Show(const std::string& kibboId, KibboVariant mod) {
    auto& image = *object().Get<KibboImage>();
    image.SetKibbo(MPKibboDefs::AssetID(kibboId));
    image.SetNativeSize();
    KibboIconMaterialHandler::ShowVariant(mod, image);
}

void MPCombineKibboSprite::SetKibbo(const std::string& kibboId, KibboVariant mod) {
    if (kibboId.empty()) return SetPositionOut();
    Show(kibboId, mod);
    SetPositionIn();
}

Steps MPCombineKibboSprite::SetKibboCo(std::string kibboId, KibboVariant mod) {
    co_await TweenOutCo();
    // An empty id ends here, with the old Kibbo out of sight.
    if (kibboId.empty()) co_return;
    Show(kibboId, mod);
    co_await MoveAnchoredTo(object(), Axis::Y, inY, _kAnimDuration).SetEase(Ease::OutBack).Done();
}

Steps MPCombineKibboSprite::TweenOutCo() {
    KillTweens(&object());
    const float out = inY - _kOutByY;
    // The share of the way that is left sets the time, so the speed stays alike. From inY it is 1
    // and takes .2 seconds, from 500 below it is .5 and takes .1, and from the bottom it is 0.
    const float way = (object().transform().anchoredPosition().y - out) / _kOutByY;
    co_await MoveAnchoredTo(object(), Axis::Y, out, way * _kAnimDuration).SetEase(Ease::InQuad).Done();
}

Steps MPCombineKibboSprite::AnimateOutAndDestroyCo() {
    co_await TweenOutCo();
    object().Destroy();
}
