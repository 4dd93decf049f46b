#pragma once

#include "world/hud/TrainerTutorialTipUI.h"

// The little arrow over a button that a new player should press.
class WorldInputTip {
public:
    void SetActive(SceneObject& widget, bool active, glm::vec2 place = {0, 0});

private:
    Ref<TrainerTutorialTipUI> _tip;
};
