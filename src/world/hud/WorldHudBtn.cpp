/*
 * Passes presses of a button and of the back key on as one event, and can shake the button in a
 * loop. The back key is heard only after SetUp, and counts only while it is allowed and the button
 * is active and interactable.
 */
#include "world/hud/WorldHudBtn.h"

#include "app/App.h"
#include "app/StateController.h"
#include "engine/core/SceneObject.h"
#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(WorldHudBtn);

void WorldHudBtn::Describe(ComponentType& type) {
    type.Field("enableBackBtn", &WorldHudBtn::enableBackBtn);
    type.Handler("BtnPressedHandler", &WorldHudBtn::BtnPressedHandler);
}

void WorldHudBtn::OnCreate() { _btn = object().Find("Button")->Get<Button>(); }

void WorldHudBtn::SetUp() { App::states->BackButtonEvent.Add(this, &WorldHudBtn::BackButtonHandler); }

void WorldHudBtn::BackButtonHandler() {
    if (enableBackBtn && object().isActive() && interactable()) PressedEvent();
}

void WorldHudBtn::TweenShake(bool enable) {
    SceneObject& shaken = _btn->object();
    _shakeTween.Kill();
    // A shake stopped halfway would leave the button tilted.
    shaken.transform().SetLocalEuler({0, 0, 0});
    if (!enable) return;
    TweenSequence shake(this);
    for (const float angle : {-30.f, 25.f, -20.f, 15.f, -10.f, 0.f}) shake.Append(RotateTo(shaken, {0, 0, angle}, .2f));
    // One round takes six turns of .2 seconds and a pause of 1, so 2.2 seconds.
    shake.Interval(1).SetLoops(-1);
    _shakeTween = shake;
}
