#include "ui/FTUE.h"

#include "app/UIBase.h"
#include "engine/core/Tween.h"
#include "ui/TutorialTipArrowUI.h"

TutorialTipArrowUI* FTUE::SetUpFTUEArrow(SceneObject& baseTransform, const SceneObject& arrowFocusTransform,
                                          bool isBelow) {
    SceneObject& made = *UI::Instantiate("UI/Shared/Ftue/Arrow_Tip", &baseTransform);
    made.Wake();  // its base may be hidden for the moment
    auto* arrow = made.GetInChildren<TutorialTipArrowUI>(true);
    Transform& place = arrow->object().transform();
    place.SetLocalEuler({0, 0, kAlertTipRotation});
    place.SetPosition(arrowFocusTransform.transform().position() + glm::vec3(0, isBelow ? -kDistance : kDistance, 0));
    place.SetLocalScale({1, isBelow ? 1 : -1, 1});
    arrow->lengthOfArrowLoop = kArrowBounceSpeed;
    arrow->LoopArrowButtonBounce();
    arrow->TweenIn();
    return arrow;
}

void FTUE::DestroyFtueArrow(TutorialTipArrowUI* ftueArrowUI) {
    if (!ftueArrowUI) return;
    KillTweens(&ftueArrowUI->object());
    ftueArrowUI->object().Destroy();
}
