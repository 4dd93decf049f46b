#include "battle/stage/Hurry.h"

#include <algorithm>

#include "app/App.h"
#include "engine/core/Engine.h"
#include "ui/Taps.h"

bool Hurry::IsHurried() const {
    return PlayerHolds() && IsOnTopScreen(*this) &&
           std::ranges::none_of(_menus, [](const auto& menu) { return menu && menu->isIn(); });
}

void Hurry::OnUpdate() {
    if (!App::isPaused) Engine::Get().clock.timeScale = IsHurried() ? kFast : 1;
}

void Hurry::OnDisable() {
    if (!App::isPaused) Engine::Get().clock.timeScale = 1;
}
