#include "battle/stage/Hurry.h"

#include <algorithm>

#include "app/App.h"
#include "engine/core/Engine.h"
#include "ui/Taps.h"

bool Hurry::CanHurry() const {
    return IsOnTopScreen(*this) && std::ranges::none_of(_menus, [](const auto& menu) { return menu && menu->isIn(); });
}

void Hurry::OnUpdate() {
    if (App::isPaused) return;
    Clock& clock = Engine::Get().clock;
    const bool canHurry = CanHurry(), isHurried = canHurry && PlayerHolds();
    clock.timeScale = isHurried ? kFast : 1;
    _secondsHeld = isHurried ? _secondsHeld + clock.realDelta : 0;
    if (canHurry && !isHurried) _secondsWaited += clock.realDelta;
    if (_secondsHeld >= kSecondsToSee) _isUsed = true;
}

void Hurry::OnDisable() {
    if (!App::isPaused) Engine::Get().clock.timeScale = 1;
}
