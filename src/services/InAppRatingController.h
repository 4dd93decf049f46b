#pragma once

#include "app/App.h"

// Knows when the player may be asked to rate the game again. Asking shows nothing yet.
class InAppRatingController : public Component {
public:
    static constexpr int kPopupCooldownTimeDays = 5;

    bool GetIfPopupShouldAppear() const;
    void TryShowInAppRatingPopup(eGameMode gameMode, bool overrideCooldown = false) {}
    void ResetInAppRatingPopupCooldown();
};
