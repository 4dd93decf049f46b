/*
 * Decides from a saved date whether the player may be asked for a rating.
 */
#include "services/InAppRatingController.h"

#include "engine/core/Engine.h"
#include "profile/SaveDataController.h"

bool InAppRatingController::GetIfPopupShouldAppear() const {
    // Five days are 432,000 seconds, here in ticks like the saved date. The comparison is strict,
    // so exactly five days later is still too early.
    constexpr std::int64_t cooldown = kPopupCooldownTimeDays * 86400 * Clock::kTicksPerSecond;
    return SaveDataController::Get().settings.inAppRatingPopupLastShowDate < Engine::Get().clock.UtcTicks() - cooldown;
}

bool InAppRatingController::TryShowInAppRatingPopup(eGameMode gameMode, bool overrideCooldown) {
    return gameMode != eGameMode::NONE && (overrideCooldown || GetIfPopupShouldAppear());
}

// Zero counts as long ago, which ends the wait.
void InAppRatingController::ResetInAppRatingPopupCooldown() {
    SaveDataController& saveData = SaveDataController::Get();
    saveData.settings.inAppRatingPopupLastShowDate = 0;
    saveData.Save(eSaveDataType::SETTINGS);
}
