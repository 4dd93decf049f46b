/*
 * Lets an arrow grow while it rises, bounce without end, and finally shrink before the whole
 * object is destroyed. The steps are chained by the ends of tweens: the rise in SetUp leads to
 * Bounce, and the descent in Remove leads to Destroy.
 */
#include "world/hud/TrainerTutorialTipUI.h"

#include "engine/core/SceneObject.h"
#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(TrainerTutorialTipUI);

void TrainerTutorialTipUI::OnCreate() {
    _arrow = object().children().front()->Get<Image>();
    _arrow->object().transform().SetLocalScale(glm::vec3(0));
}

void TrainerTutorialTipUI::SetUp() {
    SceneObject& arrow = _arrow->object();
    ColorTo(*_arrow, Color::White, kArrowTimeToAppear);
    ScaleTo(arrow, 1, kArrowTimeToAppear);
    MoveLocalTo(arrow, Axis::Y, kHightOffButtonBounceTopPoint, kArrowTimeToAppear)
        .SetEase(Ease::InOutCubic)
        .OnComplete({this, &TrainerTutorialTipUI::Bounce});
}

void TrainerTutorialTipUI::Bounce() {
    // Moves between 85, where SetUp has left the arrow, and 85 + 40 = 125.
    MoveLocalTo(_arrow->object(), Axis::Y, kHightOffButtonBounceTopPoint + kRangeOfButtonBounce, kLengthOfArrowLoop)
        .SetLoops(kTweenInfinate, true);
}

void TrainerTutorialTipUI::Remove() {
    SceneObject& arrow = _arrow->object();
    KillTweens(&arrow);
    // The colour tween runs on the image, not on its object, so it is ended separately.
    KillTweens(_arrow.get());
    ScaleTo(arrow, 0, kArrowTimeToDisappear);
    ColorTo(*_arrow, {1, 1, 1, 0}, kArrowTimeToDisappear);
    MoveLocalTo(arrow, Axis::Y, 0, kArrowTimeToDisappear).OnComplete({this, [this] { object().Destroy(); }});
}
