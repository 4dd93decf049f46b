#include "services/InAppRatingController.h"

#include "engine/core/Engine.h"
#include "profile/SaveDataController.h"

bool InAppRatingController::GetIfPopupShouldAppear() const {
    constexpr std::int64_t cooldown = kPopupCooldownTimeDays * 86400 * Clock::kTicksPerSecond;
    return SaveDataController::Get().settings.inAppRatingPopupLastShowDate < Engine::Get().clock.UtcTicks() - cooldown;
}

void InAppRatingController::ResetInAppRatingPopupCooldown() {
    SaveDataController& saveData = SaveDataController::Get();
    saveData.settings.inAppRatingPopupLastShowDate = 0;
    saveData.Save(eSaveDataType::SETTINGS);
}
