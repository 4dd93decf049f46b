/*
 * Draws the time left for a move from the battle data in App::net->battle, which it reads afresh
 * each frame and never changes. RunningClock decides for Show and OnUpdate alike whether there is
 * a clock. MoveTimerStartedEvent calls Show again, so a timer hidden for want of a clock comes
 * back when one starts.
 */
#include "multiplayer/battle/MPBattleTimer.h"

#include "app/App.h"
#include "engine/core/Engine.h"
#include "engine/core/SceneObject.h"
#include "engine/templates/ComponentType.h"
#include "net/NetworkBattleAPI.h"
#include "net/NetworkController.h"
#include "ui/Child.h"

REGISTER_COMPONENT(MPBattleTimer);

// The clock on show. A turn without a limit has none.
static const MPBattleTimerData* RunningClock() {
    const NetworkBattleAPI& battle = *App::net->battle;
    // A total above 0 also keeps SetFill from dividing by zero.
    const bool isRunning = battle.timerData && battle.timerData->timeTotal > 0 && !battle.isTimerExpiredOrSkipped();
    return isRunning ? &*battle.timerData : nullptr;
}

void MPBattleTimer::OnCreate() {
    _fill = FindChild<Image>(*this, "Fill");
    _hand = FindChild(*this, "Hand");
    App::net->battle->MoveTimerStartedEvent.Add(this, &MPBattleTimer::NetBattleMoveTimerStartedHandler);
    Show(true);
}

void MPBattleTimer::Show(bool isShow) {
    const MPBattleTimerData* clock = RunningClock();
    object().SetActive(isShow && clock);
    if (clock) SetFill(clock->time, clock->timeTotal);
}

void MPBattleTimer::OnUpdate() {
    const MPBattleTimerData* clock = RunningClock();
    if (!clock) return;
    SetFill(clock->time, clock->timeTotal);
    RotateHand();
    // With 10 of 30 seconds left the fill is at two thirds and the shaking starts.
    if (clock->time <= clock->timeTotal / 3) Vibrate();
}

void MPBattleTimer::RotateHand() {
    const float angle = _hand->transform().localEuler().z + _kHandRotationSpeed * Engine::Get().clock.delta;
    _hand->transform().SetLocalEuler({0, 0, std::fmod(angle, 360.0f)});
}

void MPBattleTimer::Vibrate() {
    const auto shift = static_cast<float>(3 * std::sin(40 * Engine::Get().clock.time));
    Transform& place = object().transform();  // screens put the clock where they have room
    // Last frame's shift comes off as the new one goes on, so the shaking never adds up to a
    // drift.
    place.SetAnchoredPosition(place.anchoredPosition() + shift - std::exchange(_shift, shift));
}
