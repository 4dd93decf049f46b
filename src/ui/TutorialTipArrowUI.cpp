/*
 * Bounces an arrow without end and shows or hides it by colour and scale. OnCreate finds the
 * arrow, hides it and starts the bounce, which TweenIn and TweenOut then resume and pause.
 */
#include "ui/TutorialTipArrowUI.h"

#include "engine/core/SceneObject.h"
#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(TutorialTipArrowUI);

static constexpr Color kUnseen{0, 0, 0, 0};

void TutorialTipArrowUI::Describe(ComponentType& type) {
    type.Field("topPosition", &TutorialTipArrowUI::_topPosition);
    type.Field("heightOfBounce", &TutorialTipArrowUI::_heightOfBounce);
    type.Field("lengthOfArrowLoop", &TutorialTipArrowUI::lengthOfArrowLoop);
}

void TutorialTipArrowUI::OnCreate() {
    for (const auto& child : object().children()) {
        // The first image found below a child wins. There has to be one, as the next calls use it
        // unchecked.
        if (!_arrow) _arrow = child->GetInChildren<Image>(true);
    }
    SetVisible(false);
    LoopArrowButtonBounce();
}

void TutorialTipArrowUI::SetVisible(bool active) {
    KillTweens(_arrow.get());
    _arrow->color = active ? Color::White : kUnseen;
    _arrow->object().transform().SetLocalScale(glm::vec3(active ? 1 : 0));
}

void TutorialTipArrowUI::LoopArrowButtonBounce() {
    // The heights are read here: 0 + 20 by default. A height set later counts from the next call.
    _bounce =
        MoveLocalTo(_arrow->object(), Axis::Y, _topPosition + _heightOfBounce, lengthOfArrowLoop).SetLoops(-1, true);
}

void TutorialTipArrowUI::TweenIn() {
    _bounce.Resume();
    Change(Color::White, 1, _timeToAppear);
}

void TutorialTipArrowUI::TweenOut() {
    _bounce.Pause();
    Change(kUnseen, 0, _timeToDisappear);
}

void TutorialTipArrowUI::Change(Color color, float scale, float seconds) {
    // An earlier fade would pull the colour towards its own end.
    KillTweens(_arrow.get());
    ColorTo(*_arrow, color, seconds);
    ScaleTo(_arrow->object(), scale, seconds);
}
