/*
 * Slides the pad button in and out and shows waiting notifications one at a time while it is in.
 * The button's interactable state doubles as the sign that the panel has arrived: the back button
 * and the start of the notification loop both depend on it. The queue is shared through
 * PlayerDefs, and one loop at most empties it. Both ways in start that loop and both ways out stop
 * it. OnCreate must come before SetUp, which moves the parts found there.
 */
#include "campaign/world/hud/WorldPauseUI.h"

#include "app/App.h"
#include "app/AudioController.h"
#include "app/NotificationDefs.h"
#include "app/SharedStatInfo.h"
#include "app/StateController.h"
#include "content/AudioDefs.h"
#include "content/WorldDefs.h"
#include "engine/resources/Resources.h"
#include "engine/templates/ComponentType.h"
#include "ui/TutorialTipArrowUI.h"

REGISTER_COMPONENT(WorldPauseUI);

void WorldPauseUI::Describe(ComponentType& type) {
    type.Handler("VPadPressedHandler", &WorldPauseUI::VPadPressedHandler);
    type.Handler("PortalDevicePressedHandler", &WorldPauseUI::PortalDevicePressedHandler);
}

void WorldPauseUI::OnCreate() {
    _vPadBtn = object().Find("vPadBtn")->Get<Button>();
    _vPadBtnNotificationIconObj = _vPadBtn->object().Find("NotificationIcon");
    _portalDeviceBtn = object().Find("PortalDeviceBtn");
    _notificationObj = object().Find("Notification");
    _notificationMaskedTrans = _notificationObj->Find("Masked");
    _notificationLabel = _notificationMaskedTrans->Find("Text")->Get<Label>();
    _notificationIconImg = _notificationMaskedTrans->Find("InfoIcon")->Get<Image>();
    _vPadTipArrow = object().FindDeep("VPadTipArrow")->Get<TutorialTipArrowUI>();
    _startingPositionY = object().transform().localPosition().y;
    _vPadBtn->SetInteractable(false);
}

void WorldPauseUI::OnStart() {
    // The portal device needs all council members defeated and a segmented world. The worldInfo
    // pointer is tested before its ID is read.
    _portalDeviceBtn->SetActive(PlayerDefs::DefeatedCouncilMembers() == PlayerDefs::kMaxCouncilMembers &&
                                SharedStatInfo::worldInfo &&
                                WorldDefs::IsSegmented(SharedStatInfo::worldInfo->worldID));
}

void WorldPauseUI::SetUp() {
    SetPositionOut();
    SetNotificationStartState();
    SetVPadBtnNotificationIconVisible(false);
    PlayerDefs::NewNotificationSetEvent.Add(this, &WorldPauseUI::PlayerDefsNewNotificationSetHandler);
    App::states->BackButtonEvent.Add(this, &WorldPauseUI::BackButtonHandler);
}

void WorldPauseUI::BackButtonHandler() {
    // The back button acts as a press on the pad, but only once the panel has arrived.
    if (_vPadBtn->isInteractable()) VPadPressedHandler();
}

void WorldPauseUI::VPadPressedHandler() {
    // The first press uses up the tip. That hides the arrow once and also lets notes other than
    // alerts through in DisplayNotifications.
    if (std::exchange(showKibboPadTip, false)) _vPadTipArrow->Tween(false);
    VPadPressedEvent();
}

// ---- In and out

static void SetLocalY(SceneObject& object, float y) {
    const glm::vec3 place = object.transform().localPosition();
    object.transform().SetLocalPosition({place.x, y, place.z});
}

void WorldPauseUI::SetPositionOut() {
    SetLocalY(object(), _kOutPositionY);
    _vPadBtn->SetInteractable(false);
    KillNotificationSequence();
}

void WorldPauseUI::SetPositionIn() {
    SetLocalY(object(), _startingPositionY);
    _vPadBtn->SetInteractable(true);
    DisplayWaitingNotifications();
}

void WorldPauseUI::TweenIn() {
    // An earlier run is stopped first, so that only one coroutine can enable the button.
    _tweenInSequence.Stop();
    _tweenInSequence = Start(TweenInCo());
}

Steps WorldPauseUI::TweenInCo() {
    KillTweens(&object());
    co_await MoveLocalTo(object(), Axis::Y, _startingPositionY, _kInOutDuration).SetEase(Ease::Linear).Done();
    if (showKibboPadTip) _vPadTipArrow->Tween(true);
    // Only now, at the end of the slide, does the button work, and DisplayWaitingNotifications
    // would return at once without it.
    _vPadBtn->SetInteractable(true);
    DisplayWaitingNotifications();
}

void WorldPauseUI::TweenOut() {
    // Stopped before its slide is killed, so that TweenInCo cannot go on to enable the button
    // while the panel leaves.
    _tweenInSequence.Stop();
    _vPadBtn->SetInteractable(false);
    KillNotificationSequence();
    KillTweens(&object());
    MoveLocalTo(object(), Axis::Y, _kOutPositionY, _kInOutDuration).SetEase(Ease::Linear);
}

// ---- Notes

void WorldPauseUI::SetNotificationStartState() {
    const glm::vec3 place = _notificationMaskedTrans->transform().localPosition();
    _notificationMaskedTrans->transform().SetLocalPosition({_kNotficationOutX, place.y, place.z});
    _notificationObj->SetActive(false);
}

std::shared_ptr<const Sprite> WorldPauseUI::GetNotificationSpriteForType(eNotificationType type) {
    return Resources::GetSprite(type == eNotificationType::ALERT ? "UI/Campaign/World/Alert"
                                                                 : "UI/Campaign/World/Info");
}

void WorldPauseUI::DisplayWaitingNotifications() {
    // A running loop searches the queue again after each note and finds newcomers by itself, so a
    // second loop would only compete for the same label.
    if (_notificationLoopSequence || !_vPadBtn->interactable) return;
    _notificationLoopSequence = Start(DisplayNotifications());
}

// News invite to places that a hint which points at the pad has closed: they wait until it was followed.
Steps WorldPauseUI::DisplayNotifications() {
    auto& waiting = PlayerDefs::notificationsWaitingToDisplay;
    // While the tip is up, only alerts are due. With info A, alert B and info C waiting, B is
    // shown and the loop ends; a loop started after the tip is gone shows A and then C.
    const auto isDue = [this](const auto& note) { return !showKibboPadTip || note.second == eNotificationType::ALERT; };
    while (true) {
        const auto next = std::ranges::find_if(waiting, isDue);
        if (next == waiting.end()) co_return;
        // Copied out, because the erase below invalidates the iterator. Nothing may point into the
        // queue across the wait, as it can change meanwhile.
        const auto [id, type] = *next;
        waiting.erase(next);
        const auto text = NotificationDefs::GetText(id);
        if (text && !text->empty()) co_await DisplayNotification(type, *text);
        // Reached only after the note has slid out again, so one cut short is not marked as read.
        // A note without text is marked without being shown.
        PlayerDefs::SetNotificationRead(type, id);
    }
}

Steps WorldPauseUI::DisplayNotification(eNotificationType type, std::string text) {
    _notificationObj->SetActive(true);
    _notificationLabel->SetText(text);
    _notificationIconImg->SetSprite(GetNotificationSpriteForType(type));
    _notificationIconImg->SetNativeSize();
    App::sound->PlaySFX(AudioDefs::SFX_NOTIFICATION);
    // One note takes about 5.1 seconds: .7 to slide in, 4 to be read and .4 to slide out.
    co_await SlideNotification(_kNotficationInX, .7f, Ease::OutQuint).Done();
    co_await Seconds(4);
    co_await SlideNotification(_kNotficationOutX, .4f, Ease::InQuint).Done();
    _notificationObj->SetActive(false);
}

Tween WorldPauseUI::SlideNotification(float x, float duration, Ease ease) {
    return MoveLocalTo(*_notificationMaskedTrans, Axis::X, x, duration).SetEase(ease);
}

void WorldPauseUI::KillNotificationSequence() {
    if (!_notificationLoopSequence) return;
    // The loop is stopped before its tween is killed, so it cannot move on to the next note. As it
    // will no longer clear the current one away, the slide out is started here.
    _notificationLoopSequence.Stop();
    KillTweens(_notificationMaskedTrans.get());
    SlideNotification(_kNotficationOutX, .4f, Ease::InQuint);
}
