/*
 * Names the current game mode, pauses the clock and works out the player's consent from the saved
 * settings.
 */
#include "app/App.h"

#include "app/GameDefs.h"
#include "engine/core/Engine.h"
#include "profile/SaveDataController.h"

std::string App::currentModeStr() {
    if (currentMode == eGameMode::MULTIPLAYER) return "MULTIPLAYER";
    return currentMode == eGameMode::CAMPAIGN ? "CAMPAIGN" : "NONE";
}

std::string App::GetGameModeAsString() {
    if (currentMode == eGameMode::MULTIPLAYER) return "Multiplayer";
    return currentMode == eGameMode::CAMPAIGN ? "Campaign" : "Error";
}

void App::Pause(bool value) {
    // Resuming sets the scale to 1, whatever it was before the pause.
    Engine::Get().clock.timeScale = value ? 0 : 1;
    isPaused = value;
}

bool App::GetDataUseConsent() {
    const auto& settings = SaveDataController::Get().settings;
    if (!settings.isTermsOfServiceAccepted) return false;
    const auto& answers = settings.consentAnswers;
    // This answer is a refusal, so it is turned round, and it outranks the consent given at
    // launch.
    if (const auto refusal = answers.find(GameDefs::kDoNotSellId); refusal != answers.end()) return !refusal->second;
    const auto consent = answers.find(GameDefs::kConsentLaunchId);
    return consent == answers.end() || consent->second;
}
