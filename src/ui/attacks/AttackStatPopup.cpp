/*
 * Scales the popup up from nothing and back down, killing its running tweens first so that two of
 * them don't work on the same scale.
 */
#include "ui/attacks/AttackStatPopup.h"

#include "engine/core/SceneObject.h"
#include "engine/core/Tween.h"
#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(AttackStatPopup);

void AttackStatPopup::TweenIn() {
    KillTweens(&object());
    object().transform().SetLocalScale(glm::vec3(0));
    ScaleTo(object(), 1, kPopDuration);
}

void AttackStatPopup::TweenOut(bool destroyOnComplete) {
    KillTweens(&object());
    Tween shrink = ScaleTo(object(), 0, kPopDuration);
    // Destroying waits for the end of the shrinking, or it would never be seen.
    if (destroyOnComplete) shrink.OnComplete({this, [this] { object().Destroy(); }});
}
