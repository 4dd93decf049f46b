/*
 * Makes a hint arrow from a template, sets it beside the widget it points at and starts its
 * movement. The caller gets the arrow, and hands it to DestroyFtueArrow when the hint is over.
 */
#include "ui/FTUE.h"

#include "app/UIBase.h"
#include "engine/core/Tween.h"
#include "ui/TutorialTipArrowUI.h"

TutorialTipArrowUI* FTUE::SetUpFTUEArrow(SceneObject& baseTransform, SceneObject& arrowFocusTransform,
                                         eDirection from) {
    // For each side, the direction away from the widget and the arrow's turn about z in degrees.
    static const std::map<eDirection, std::pair<glm::vec2, float>> kSides{{eDirection::UP, {{0, 1}, 0}},
                                                                          {eDirection::DOWN, {{0, -1}, 180}},
                                                                          {eDirection::LEFT, {{-1, 0}, 90}},
                                                                          {eDirection::RIGHT, {{1, 0}, -90}}};
    const auto& [way, turn] = kSides.at(from);
    const Transform& focus = arrowFocusTransform.transform();
    SceneObject& made = *UI::Instantiate("UI/Shared/Ftue/Arrow_Tip", &baseTransform);
    made.Wake();  // its base may be hidden for the moment
    auto* arrow = made.GetInChildren<TutorialTipArrowUI>(true);
    arrow->target = &arrowFocusTransform;
    Transform& place = arrow->object().transform();
    place.SetLocalEuler({0, 0, turn});
    // First onto the widget itself, whatever parent the arrow has; the distance is then added in
    // local units.
    place.SetPosition(focus.position());
    // To the side, the width counts: a widget 200 wide gives 100 + 90 = 190. Above or below, it is
    // 160 for any size.
    const float distance = way.x == 0 ? kHeight : focus.size().x / 2 + kGap;
    place.SetLocalPosition(place.localPosition() + glm::vec3(way * distance, 0));
    arrow->lengthOfArrowLoop = kArrowBounceSpeed;
    arrow->LoopArrowButtonBounce();
    arrow->TweenIn();
    return arrow;
}

void FTUE::DestroyFtueArrow(TutorialTipArrowUI* ftueArrowUI) {
    if (!ftueArrowUI) return;
    // Before Destroy, so that no tween goes on with an object that is going away.
    KillTweens(&ftueArrowUI->object());
    ftueArrowUI->object().Destroy();
}
