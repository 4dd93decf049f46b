/*
 * Shows a hint of the tutorial, with a dimmed background, a text box and an arrow that drops in
 * and then bobs. SetUp hides all parts and starts TweenIn; TweenOut ends whatever still moves,
 * fades the parts and destroys the object, so the hint can't be used afterwards.
 */
#include "campaign/battle/BattleTutorialTipUI.h"

#include "engine/core/SceneObject.h"
#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(BattleTutorialTipUI);

static constexpr float kArrowDrop = 80, kArrowBob = 30;

void BattleTutorialTipUI::OnCreate() {
    _background = object().Find("Background")->Get<Image>();
    _arrow = object().Find("Arrow")->Get<Image>();
    _descriptionRect = object().Find("Box");
    _description = _descriptionRect->Find("Label")->Get<Label>();
}

void BattleTutorialTipUI::SetUp(const std::string& description, glm::vec2 descriptionPosition, glm::vec2 arrowPosition,
                                float arrowRotation) {
    _background->object().transform().SetAnchoredPosition(descriptionPosition);
    _background->color.a = 0;
    _description->SetText(description);
    _descriptionRect->transform().SetAnchoredPosition(descriptionPosition);
    _descriptionRect->transform().SetLocalScale(glm::vec3(0));
    Transform& arrow = _arrow->object().transform();
    // Starts 80 above its place, and TweenIn moves it down by the same 80: for a target height of
    // 100 it goes from 180 to 100.
    arrow.SetAnchoredPosition(arrowPosition + glm::vec2(0, kArrowDrop));
    arrow.SetLocalEuler({0, 0, arrowRotation});
    _arrow->color.a = 0;
    Start(TweenIn());
}

Steps BattleTutorialTipUI::TweenIn() {
    FadeTo(*_background, .4f, .2f);
    co_await ScaleTo(*_descriptionRect, 1, .2f).Done();
    FadeTo(*_arrow, 1, 1);
    co_await MoveAnchoredTo(_arrow->object(), {0, -kArrowDrop}, 1).SetRelative().Done();
    MoveAnchoredTo(_arrow->object(), {0, kArrowBob}, 1).SetRelative().SetEase(Ease::InOutSine).SetLoops(-1, true);
}

Steps BattleTutorialTipUI::TweenOut() {
    // TweenIn may still be running and would start new tweens over the fading ones.
    StopOtherSteps();
    // The arrow's movement belongs to its scene object and its fade to the image, so both are
    // ended.
    KillTweens(&_arrow->object());
    KillTweens(_arrow.get());
    FadeTo(*_arrow, 0, .2f);
    FadeTo(*_background, 0, .2f);
    co_await ScaleTo(*_descriptionRect, 0, .2f).Done();
    object().Destroy();
}
