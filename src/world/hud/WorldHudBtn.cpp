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

void WorldHudBtn::AddEvents(bool value) {
    if (!App::states) return;
    App::states->BackButtonEvent.Remove(this, &WorldHudBtn::BackButtonHandler);
    if (value) App::states->BackButtonEvent.Add(this, &WorldHudBtn::BackButtonHandler);
}

void WorldHudBtn::BackButtonHandler() {
    if (enableBackBtn && interactable()) PressedEvent();
}
