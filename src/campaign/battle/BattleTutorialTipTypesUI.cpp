/*
 * Adds a growing box and a turning, pulsing pointer to the common hint. SetUp puts both at their
 * starting scales and leaves the rest to the base class, whose animations run alongside these.
 */
#include "campaign/battle/BattleTutorialTipTypesUI.h"

#include "engine/core/SceneObject.h"
#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(BattleTutorialTipTypesUI);

void BattleTutorialTipTypesUI::OnCreate() {
    BattleTutorialTipUI::OnCreate();
    _typeBoxRectTrans = object().Find("TypeBox");
    _typePointerRectTrans = object().Find("TypePointer");
    _typePointerRectTrans->SetSiblingIndex(0);  // shines behind the words
}

void BattleTutorialTipTypesUI::SetUp(const std::string& description, glm::vec2 descriptionPosition,
                                     glm::vec2 arrowPosition, float arrowRotation) {
    // Both scales are set before the base SetUp, because that starts TweenIn, here the override:
    // the box grows from 0 to 1, the pointer shrinks from 2 to 1.
    _typeBoxRectTrans->transform().SetLocalScale(glm::vec3(0));
    _typePointerRectTrans->transform().SetLocalScale(glm::vec3(2));
    BattleTutorialTipUI::SetUp(description, descriptionPosition, arrowPosition, arrowRotation);
}

Steps BattleTutorialTipTypesUI::TweenIn() {
    const Tween shrink = ScaleTo(*_typePointerRectTrans, 1, 1);
    co_await Seconds(.4);
    ScaleTo(*_typeBoxRectTrans, 1, .2f);
    const Running base = Start(BattleTutorialTipUI::TweenIn());
    co_await shrink.Done();
    // Waits for the shrinking to end, as the pulse scales the same object. Both loops run without
    // end.
    RotateTo(*_typePointerRectTrans, {0, 0, -360}, 3).SetRelative().SetEase(Ease::Linear).SetLoops(-1);
    ScaleTo(*_typePointerRectTrans, 1.2f, 1).SetLoops(-1, true);
    co_await base;
}

Steps BattleTutorialTipTypesUI::TweenOut() {
    // Not awaited: the base fades for the same .2 seconds and then destroys the object.
    ScaleTo(*_typeBoxRectTrans, 0, .2f);
    co_await BattleTutorialTipUI::TweenOut();
}
