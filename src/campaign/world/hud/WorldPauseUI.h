#pragma once

#include <memory>
#include <string>

#include "engine/core/SceneObject.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "profile/PlayerDefs.h"

class TutorialTipArrowUI;

// The bar at the top right of a world's screen: the pad that opens the pause menu, the device that leads home, and the
// notes that slide in one after another for what waits in the profile.
class WorldPauseUI : public Component {
public:
    static void Describe(ComponentType& type);

    Event<> VPadPressedEvent, PortalDevicePressedEvent;
    bool showKibboPadTip = false;  // an arrow points at the pad when the bar is next in

    void SetUp();
    void SetPositionOut();
    void SetPositionIn();
    void SetNotificationStartState();
    void SetVPadBtnNotificationIconVisible(bool isVisible) { _vPadBtnNotificationIconObj->SetActive(isVisible); }
    void TweenIn();
    void TweenOut();
    void DisplayWaitingNotifications();
    void KillNotificationSequence();
    static std::shared_ptr<const Sprite> GetNotificationSpriteForType(eNotificationType type);

    void VPadPressedHandler();
    void PortalDevicePressedHandler() { PortalDevicePressedEvent(); }

    void OnCreate() override;
    void OnStart() override;

private:
    void BackButtonHandler();
    void PlayerDefsNewNotificationSetHandler() { DisplayWaitingNotifications(); }
    Steps TweenInCo();
    Steps DisplayNotifications();
    Steps DisplayNotification(eNotificationType type, std::string text);
    Tween SlideNotification(float x, float duration, Ease ease);

    static constexpr float _kOutPositionY = 350, _kInOutDuration = .3f;
    static constexpr float _kNotficationOutX = 963, _kNotficationInX = 5;

    Ref<Button> _vPadBtn;
    Ref<SceneObject> _vPadBtnNotificationIconObj, _portalDeviceBtn, _notificationObj, _notificationMaskedTrans;
    Ref<Label> _notificationLabel;
    Ref<Image> _notificationIconImg;
    Ref<TutorialTipArrowUI> _vPadTipArrow;
    float _startingPositionY = 0;
    Running _notificationLoopSequence, _tweenInSequence;
};
