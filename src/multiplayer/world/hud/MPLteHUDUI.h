#pragma once

#include "multiplayer/world/hud/MPLTEAlertUI.h"

// Where a world's screen tells of the sale or another limited-time event.
class MPLteHUDUI : public Component {
public:
    Event<> LTEAlertBtnPressedEvent;

    void SetUp();
    void TweenIn();
    void TweenOut() { _alertUI->TweenOut(); }
    void SetupAlertFtueArrow() { _alertUI->SetUpFtueArrow(); }
    void DestroyAlertFtueArrow() { _alertUI->DestroyFtueArrow(); }

    void OnCreate() override;

private:
    void LTEStateChanged(const std::shared_ptr<MPLTEEventData>& lteData) { _alertUI->OnLTEStateChanged(lteData); }
    void AlertPressed() { LTEAlertBtnPressedEvent(); }

    Ref<MPLTEAlertUI> _alertUI;
};
