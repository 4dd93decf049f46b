/*
 * Chooses the due hint from four saved flags and records progress in the same record. The
 * questions only read; Complete() writes a flag, and its event lets listeners ask again. Once the
 * last flag is set, none of the hints is due.
 */
#include "multiplayer/hints/DimensionsHints.h"

#include "profile/SaveDataController.h"

static const MultiplayerSaveData& Saved() { return SaveDataController::Get().multiplayer; }

static bool HasSeenPopup() {
    return Saved().hasPlayerSeenNotInDudadavidPopup_DimensionsFTUE1 ||
           Saved().hasPlayerSeenDudadavidPopup_DimensionsFTUE2;
}

static bool HasMetGuide() { return Saved().hasPlayerSpokenToDimensionsZorv_DimensionsFTUE3; }
static bool HasSeenPortal() { return Saved().hasPlayerSeenDimensionSelectMenuFTUE_DimensionsFTUE4; }

bool DimensionsHints::ShouldShowNotInDudadavidPopup() { return !HasSeenPopup() && !HasMetGuide() && !HasSeenPortal(); }

bool DimensionsHints::ShouldShowInDudadavidPopup() {
    return !Saved().hasPlayerSeenDudadavidPopup_DimensionsFTUE2 && !HasMetGuide() && !HasSeenPortal();
}

bool DimensionsHints::ShouldShowDimensionsZorvInDudadavid() {
    return HasSeenPopup() && !HasMetGuide() && !HasSeenPortal();
}

bool DimensionsHints::ShouldShowDimensionsFTUEInPortal() { return HasSeenPopup() && HasMetGuide() && !HasSeenPortal(); }

// The flag is set and saved before the event fires, so a listener that asks again already sees the
// step done.
void DimensionsHints::Complete(bool MultiplayerSaveData::*step) {
    SaveDataController::Get().multiplayer.*step = true;
    SaveDataController::Get().Save(eSaveDataType::MULTIPLAYER);
    OnFTUEUpdate();
}
