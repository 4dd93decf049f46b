#pragma once

#include "engine/core/Component.h"
#include "engine/ui/Image.h"

struct MPBattleTimerData;

// A stopwatch that fills as the time for a move runs out, and gets nervous towards the end. Screens that open over the
// battle show one, too. Children: "Fill", "Hand".
class MPBattleTimer : public Component {
public:
    // It shows only while a clock runs.
    void Show(bool isShow);

    void OnCreate() override;
    void OnUpdate() override;

private:
    static constexpr float _kHandRotationSpeed = -350;  // degrees a second

    void SetFill(float time, float timeTotal) { _fill->fillAmount = 1 - time / timeTotal; }
    void RotateHand();
    void Vibrate();
    void NetBattleMoveTimerStartedHandler(const MPBattleTimerData&) { Show(true); }

    Ref<Image> _fill;
    Ref<SceneObject> _hand;
    float _shift = 0;
};
