#pragma once

#include "world/hud/TrainerTutorialTipUI.h"

// The little arrow over a button that a new player should press. It comes and goes with the button.
class WorldInputTip {
public:
    explicit WorldInputTip(glm::vec2 place = {0, 0}) : _place(place) {}

    void SetActive(SceneObject& widget, bool active);
    void SetWidgetIn(SceneObject& widget, bool isIn);
    bool isActive() const { return _isActive; }

private:
    void Refresh(SceneObject& widget);

    glm::vec2 _place;
    bool _isActive = false, _isWidgetIn = false;
    Ref<TrainerTutorialTipUI> _tip;
};
