/*
 * Sets the clock's time scale frame by frame, from how long the player holds and whether the
 * player has been tapping. Holding wins over tapping, and both count only while CanHurry allows
 * it. Its own times are taken from realDelta, as the scaled time would run faster through the very
 * speed set here.
 */
#include "battle/stage/Hurry.h"

#include <algorithm>

#include "app/App.h"
#include "battle/stage/BattleMoveAnimation.h"
#include "engine/core/Engine.h"
#include "ui/Taps.h"

void Hurry::GoOnBetween(MenuDialogue& messages) {
    _messages = &messages;
    messages.ShownEvent.Add(this, &Hurry::MessageShownHandler);
}

bool Hurry::CanHurry() const {
    return IsOnTopScreen(*this) && std::ranges::none_of(_menus, [](const auto& menu) { return menu && menu->isIn(); });
}

// Whoever lets a message stand is in no hurry any more.
void Hurry::WatchReader(bool canHurry) {
    _secondsShown += Engine::Get().clock.realDelta;
    if (PlayerTaps()) {
        // A tap that cannot hurry leaves the habit as it was. Either way the message counts as
        // read.
        _tapsOn = _tapsOn || canHurry;
        _secondsShown = kSecondsToRead;
    } else if (isMessageWaiting() && _secondsShown > kSecondsOfPatience) {
        _tapsOn = false;
    }
}

// Nobody sees an attack that passes as fast as the rest.
float Hurry::SpeedForTapping() const {
    if (!_tapsOn || _secondsShown < kSecondsToRead || isMessageWaiting() || BattleMoveAnimation::IsTense()) return 1;
    return BattleMoveAnimation::IsPlaying() ? kBriskMove : kBrisk;
}

void Hurry::OnUpdate() {
    if (App::isPaused) return;
    Clock& clock = Engine::Get().clock;
    const bool canHurry = CanHurry();
    _secondsHeld = canHurry && PlayerHolds() ? _secondsHeld + clock.realDelta : 0;
    if (_messages) WatchReader(canHurry);
    // With messages to tap away, a press must last beyond .13 seconds to count as holding; without
    // them the first held frame does.
    const bool isHeld = _secondsHeld > (_messages ? kSecondsOfTap : 0);
    clock.timeScale = isHeld ? kFast : canHurry ? SpeedForTapping() : 1;
    if (canHurry && clock.timeScale == 1) _secondsWaited += clock.realDelta;
    if (_secondsHeld >= kSecondsToSee) _isUsed = true;
}

void Hurry::OnDisable() {
    // The scale belongs to the whole engine and would outlast this screen. During a pause it is
    // left alone, as in OnUpdate.
    if (!App::isPaused) Engine::Get().clock.timeScale = 1;
}
