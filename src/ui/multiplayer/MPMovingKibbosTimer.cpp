/*
 * Slides a countdown watch in and out with the hunt and redraws it each frame. OnCreate notes the
 * resting place and subscribes to the chase's events, which lead to a slide, a new face or an
 * alarm. While _isSliding is set the slide owns the position; afterwards OnUpdate does, and adds
 * the trembling.
 */
#include "ui/multiplayer/MPMovingKibbosTimer.h"

#include "app/App.h"
#include "app/MPSharedStateInfo.h"
#include "app/ServerTimeController.h"
#include "engine/core/Engine.h"
#include "engine/templates/ComponentType.h"
#include "net/NetworkController.h"
#include "net/NetworkMovingKibbosAPI.h"
#include "ui/Child.h"

REGISTER_COMPONENT(MPMovingKibbosTimer);

static constexpr Color kAwayTint{.36f, .27f, .55f, 1};

void MPMovingKibbosTimer::Describe(ComponentType& type) { type.Field("outOffset", &MPMovingKibbosTimer::_outOffset); }

void MPMovingKibbosTimer::OnCreate() {
    _background = FindChild<Image>(*this, "Body");
    _fill = FindChild<Image>(*this, "Fill");
    _hand = FindChild<Image>(*this, "Hand");
    _questionMark = FindChild(*this, "QuestionMark");
    // Has to be read before SetPositionOut below moves the watch, as both ends of the slide are
    // reckoned from it.
    _inPosition = object().transform().anchoredPosition();
    NetworkMovingKibbosAPI& chase = *App::net->movingKibbos;
    chase.OnEventDataUpdate.Add(this, &MPMovingKibbosTimer::EventDataUpdateHandler);
    chase.OnRewardClaimed.Add(this, &MPMovingKibbosTimer::RewardClaimedHandler);
    chase.OnPreTeleport.Add(this, &MPMovingKibbosTimer::PreTeleportHandler);
    chase.OnPostTeleport.Add(this, &MPMovingKibbosTimer::PostTeleportHandler);
    SetPositionOut();
}

// ---- Coming and going

void MPMovingKibbosTimer::SetPositionIn() {
    _slide.Stop();
    _isSliding = false;
    object().transform().SetAnchoredPosition(_inPosition);
    object().SetActive(App::net->movingKibbos->IsHunting());
    ShowFace(IsKibboHere(), 0);
    ShowTime();
}

void MPMovingKibbosTimer::SetPositionOut() {
    _slide.Stop();
    _isSliding = false;
    object().transform().SetAnchoredPosition(_inPosition + _outOffset);
    object().SetActive(false);
}

void MPMovingKibbosTimer::TweenIn() {
    if (!App::net->movingKibbos->IsHunting()) return SetPositionOut();
    // Stops a slide that is still under way and puts the watch at its starting point, so each
    // slide in begins outside.
    SetPositionOut();
    object().SetActive(true);
    ShowTime();
    ShowFace(IsKibboHere(), 0);
    _slide = Start(Slide(true));
}

void MPMovingKibbosTimer::TweenOut() {
    if (!object().isActive()) return;
    _slide.Stop();
    _slide = Start(Slide(false));
}

Steps MPMovingKibbosTimer::Slide(bool isIn) {
    _isSliding = true;
    co_await MoveAnchoredTo(object(), isIn ? _inPosition : _inPosition + _outOffset, kInOutDuration)
        .SetEase(Ease::Linear)
        .Done();
    _isSliding = false;
    // Hidden once it is out, so that the next TweenOut has nothing to do. On arrival in the
    // Kibbo's world it trembles for two seconds.
    if (!isIn) object().SetActive(false);
    else if (IsKibboHere()) VibrateForSeconds(2);
}

void MPMovingKibbosTimer::EventDataUpdateHandler() { App::net->movingKibbos->IsHunting() ? TweenIn() : TweenOut(); }

// ---- What it shows

bool MPMovingKibbosTimer::IsKibboHere() {
    const auto& world = MPSharedStateInfo::worldInfo;
    return world && world->worldId == std::to_string(App::net->movingKibbos->CurrentEventKibboDimension);
}

void MPMovingKibbosTimer::ShowFace(bool isKibboHere, float seconds) {
    const Color color = isKibboHere ? Color::White : kAwayTint;
    // A hidden watch takes its colour at once; the fade is for one that can be seen.
    if (seconds > 0 && object().isActive()) ColorTo(*_background, color, seconds);
    else _background->color = color;
    _fill->object().SetActive(isKibboHere);
    _hand->object().SetActive(isKibboHere);
    _questionMark->SetActive(!isKibboHere);
}

void MPMovingKibbosTimer::ShowTime() {
    const NetworkMovingKibbosAPI& chase = *App::net->movingKibbos;
    const double left = chase.NextTeleportTimestamp - App::serverTime->now();
    const double span = chase.NextTeleportTimestamp - chase.PreviousTeleportTimestamp;
    // The share of the stay that has passed. With teleports at 1000 and 1600 and the time at 1450,
    // 150 of 600 are left, so the fill is .75 and the hand stands at -271 degrees. An empty span
    // gives 0.
    _fill->fillAmount = span > 0 ? std::clamp(static_cast<float>(1 - left / span), 0.0f, 1.0f) : 0;
    _hand->object().transform().SetLocalEuler({0, 0, -360 * _fill->fillAmount - 1});
}

void MPMovingKibbosTimer::PreTeleportHandler(const TeleportMessage&) { VibrateForSeconds(kAlarmSeconds); }
void MPMovingKibbosTimer::PostTeleportHandler(const TeleportMessage&) { ShowFace(IsKibboHere(), kInOutDuration); }

// The latest call sets the end, even if that is earlier: an alarm until 110 followed by a two
// second call at 103 ends at 105.
void MPMovingKibbosTimer::VibrateForSeconds(float duration) { _vibratesUntil = Engine::Get().clock.time + duration; }

float MPMovingKibbosTimer::Strength() const {
    // The alarm goes before the distance, even close to the Kibbo, where the distance alone would
    // give 9.
    if (Engine::Get().clock.time < _vibratesUntil) return kAlarmStrength;
    if (!_distance || !IsKibboHere()) return 0;
    // The radii must stay in rising order, since the first that reaches far enough wins. A
    // distance of 6 passes over 4 and stops at 9, which gives strength 6; a distance of 20 gives
    // none.
    for (const auto& [triggerDistance, strength] : _vibrationDistanceTriggers)
        if (triggerDistance >= *_distance) return strength;
    return 0;
}

void MPMovingKibbosTimer::OnUpdate() {
    if (_isSliding) return;
    if (!App::net->movingKibbos->IsHunting()) return SetPositionOut();
    ShowTime();
    const double sine = std::sin(_vibrationSineModifier * Engine::Get().clock.time);
    // Reckoned from the resting place each frame, so the trembling can't add up to a drift. With
    // strength 0 the watch is back exactly in its place.
    object().transform().SetAnchoredPosition(_inPosition + Strength() * static_cast<float>(sine));
}
