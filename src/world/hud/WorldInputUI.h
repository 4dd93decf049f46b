#pragma once

#include "world/hud/WorldInputDPadUI.h"
#include "world/hud/WorldInputFaceBtnsUI.h"

// How the player steers in a world: the direction pad in one corner, the A button in the other. Both cover people, so
// they are faint for who plays by keys, unless a hint points at them.
class WorldInputUI : public Component {
public:
    Event<eAButtonTouchType, float> FaceBtnAPressedEvent;  // with the seconds since it went down
    Event<eDirection> DPadChangedEvent;

    void TweenIn();
    void TweenInDPad();
    void TweenInA();
    void TweenOut();
    void TweenOutDPad();

    // Keeps the A button off as the widgets come in, for as long as that is so.
    void WithholdAButtonWhile(std::function<bool()> condition) { _faceBtns->isAButtonWithheld = std::move(condition); }
    void SetAButtonInteractable(bool interactable) { _faceBtns->SetAButtonAvailable(interactable); }
    void SetDPadInteractable(bool interactable) { _dPad->SetEnabled(interactable); }
    // Little arrows that show a new player where to press.
    void SetFaceButtonsForTipActive(bool active) { _faceBtns->SetATipActive(active); }
    void SetDPadTipActive(bool active) { _dPad->SetATipActive(active); }
    void ResetFaceButtons();

    static void Describe(ComponentType& type);
    void OnCreate() override;
    void OnStart() override;
    void OnUpdate() override;

private:
    static constexpr float kFaint = .25f, kFadeDuration = .2f;

    void SetFaint(bool isFaint, float duration);
    void SlideDPad(Steps way);
    void TouchChanged(eAButtonTouchType touchType, float duration) { FaceBtnAPressedEvent(touchType, duration); }
    void DirectionChanged(eDirection direction) { DPadChangedEvent(direction); }

    Ref<WorldInputDPadUI> _dPad;
    Ref<WorldInputFaceBtnsUI> _faceBtns;
    Running _dPadSlide;
    Tween _fade;
    bool _isPlayedByKeys = false, _isFaint = false;
};
