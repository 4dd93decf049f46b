#pragma once

#include "engine/core/Tween.h"
#include "engine/ui/Button.h"

// A button at the edge of a world's screen, which the back key may press, too.
class WorldHudBtn : public Component {
public:
    static void Describe(ComponentType& type);

    Event<> PressedEvent;
    bool enableBackBtn = false;

    bool interactable() const { return _btn->isInteractable(); }
    void SetInteractable(bool value) { _btn->SetInteractable(value); }

    void SetUp();
    void BtnPressedHandler() { PressedEvent(); }
    // Rattles now and then, until it is told to stop.
    void TweenShake(bool enable);

    void OnCreate() override;

private:
    void BackButtonHandler();
    Ref<Button> _btn;
    Tween _shakeTween;
};
