#include "multiplayer/world/MPWorldUI.h"

#include "app/Sounds.h"
#include "engine/templates/ComponentType.h"
#include "world/hud/WorldHudBtn.h"

REGISTER_COMPONENT(MPWorldUI);

void MPWorldUI::LateAwake() {
    WorldScreenUI::LateAwake();
    _pause = &Part<WorldHudBtn>("Pause");
}

void MPWorldUI::AddEvents() {
    WorldScreenUI::AddEvents();
    _pause->PressedEvent.Add(this, &MPWorldUI::PauseHandler);
}

void MPWorldUI::RemoveEvents() {
    WorldScreenUI::RemoveEvents();
    _pause->PressedEvent.Remove(this, &MPWorldUI::PauseHandler);
}

void MPWorldUI::TweenIn() {
    isTweenedIn = true;
    _input->TweenIn();
    _pause->object().SetActive(true);
}

void MPWorldUI::TweenOut() {
    isTweenedIn = false;
    _input->TweenOut();
    _pause->object().SetActive(false);
}

void MPWorldUI::ActivateInput(bool isActive) {
    WorldScreenUI::ActivateInput(isActive);
    isActive && !IsDialogueActive() ? TweenIn() : TweenOut();
}

void MPWorldUI::PauseHandler() {
    PlayButtonSound();
    ResetFaceButtons();
    PausePressedEvent();
}
