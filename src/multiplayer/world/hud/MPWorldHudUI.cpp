#include "multiplayer/world/hud/MPWorldHudUI.h"

#include "engine/core/SceneObject.h"
#include "engine/core/Tween.h"
#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(MPWorldHudUI);

void MPWorldHudUI::OnCreate() {
    _pauseBtn = object().Find("Pause")->Get<WorldHudBtn>();
    _mapBtn = object().Find("Map")->Get<WorldHudBtn>();
    _emoteBtn = object().Find("Emote")->Get<WorldHudBtn>();
}

void MPWorldHudUI::SetUp() {
    for (const auto& button : {_pauseBtn, _mapBtn, _emoteBtn}) button->SetUp();
    _pauseBtn->PressedEvent.Add(this, &MPWorldHudUI::PausePressed);
    _mapBtn->PressedEvent.Add(this, &MPWorldHudUI::MapPressed);
    _emoteBtn->PressedEvent.Add(this, &MPWorldHudUI::EmotePressed);
    object().transform().SetAnchoredPosition({0, _kOutPositionY});
    SetInteractable(false);
}

void MPWorldHudUI::SetInteractable(bool isInteractable) {
    for (const auto& button : {_pauseBtn, _mapBtn, _emoteBtn}) button->SetInteractable(isInteractable);
}

Steps MPWorldHudUI::Slide(float y, bool isIn) {
    StopOtherSteps();
    SetInteractable(false);
    KillTweens(&object());
    co_await MoveAnchoredTo(object(), {0, y}, _kInOutDuration).SetEase(Ease::Linear).Done();
    SetInteractable(isIn);
}
