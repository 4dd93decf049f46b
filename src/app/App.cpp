#include "app/App.h"

#include "engine/core/Engine.h"

std::string App::currentModeStr() {
    if (currentMode == eGameMode::MULTIPLAYER) return "MULTIPLAYER";
    return currentMode == eGameMode::CAMPAIGN ? "CAMPAIGN" : "NONE";
}

std::string App::GetGameModeAsString() {
    if (currentMode == eGameMode::MULTIPLAYER) return "Multiplayer";
    return currentMode == eGameMode::CAMPAIGN ? "Campaign" : "Error";
}

void App::Pause(bool value) {
    Engine::Get().clock.timeScale = value ? 0 : 1;
    isPaused = value;
}
