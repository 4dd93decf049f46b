#pragma once

#include "app/App.h"

// Knows when the player may be asked again to rate the game. Asking shows nothing yet.
class InAppRatingController : public Component {
public:
    static constexpr int kPopupCooldownTimeDays = 5;

    bool GetIfPopupShouldAppear() const;
    // Whether the request was accepted.
    bool TryShowInAppRatingPopup(eGameMode gameMode, bool overrideCooldown);
    void ResetInAppRatingPopupCooldown();
};
