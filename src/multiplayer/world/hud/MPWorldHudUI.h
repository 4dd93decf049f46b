#pragma once

#include "world/hud/WorldHudBtn.h"

// The bar at the top of an online world's screen.
class MPWorldHudUI : public Component {
public:
    Event<> PauseBtnPressedEvent, MapBtnPressedEvent, EmoteBtnPressedEvent;

    void SetUp();
    void TweenIn() { Start(Slide(0, true)); }
    void TweenOut() { Start(Slide(_kOutPositionY, false)); }

    void OnCreate() override;

private:
    void PausePressed() { PauseBtnPressedEvent(); }
    void MapPressed() { MapBtnPressedEvent(); }
    void EmotePressed() { EmoteBtnPressedEvent(); }
    void SetInteractable(bool isInteractable);
    Steps Slide(float y, bool isIn);

    static constexpr float _kOutPositionY = 350, _kInOutDuration = .3f;

    Ref<WorldHudBtn> _pauseBtn, _mapBtn, _emoteBtn;
};
