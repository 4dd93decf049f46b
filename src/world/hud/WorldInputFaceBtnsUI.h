#pragma once

#include "world/hud/WorldInputAButton.h"
#include "world/hud/WorldInputTip.h"

// The corner of the A button.
class WorldInputFaceBtnsUI : public Component {
public:
    Event<eAButtonTouchType, float> OnTouchChanged;
    std::function<bool()> isAButtonWithheld;  // asked whenever the corner has come in

    void SetPositionIn();
    void SetPositionOut();
    Steps TweenIn();
    Steps TweenOut();
    void SetAButtonAvailable(bool available) { _aBtn->SetAvailable(available); }
    void SetATipActive(bool active);
    bool isATipActive() const { return _tutorialATip.isActive(); }
    // Lets go of the button, as if the finger had left it.
    void ResetFaceButtons();

    void OnCreate() override;

private:
    void TouchChanged(eAButtonTouchType touchType, float duration) { OnTouchChanged(touchType, duration); }
    void GamePaused(bool) { ResetFaceButtons(); }
    void MakeAvailable();

    static constexpr float _kOutPositionY = -220, _kInOutDuration = .3f;

    Ref<WorldInputAButton> _aBtn;
    float _startingPositionY = 0;
    WorldInputTip _tutorialATip;
};
