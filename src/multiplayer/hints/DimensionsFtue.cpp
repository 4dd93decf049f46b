/*
 * Works out which step of the introduction is due from four flags in the online save, without
 * changing them; once the last flag is set, all four questions answer no.
 */
#include "multiplayer/hints/DimensionsFtue.h"

#include "profile/SaveDataController.h"

static bool IsCalled() {
    return SavedOnline().hasPlayerSeenNotInDudadavidPopup_DimensionsFTUE1 ||
           SavedOnline().hasPlayerSeenDudadavidPopup_DimensionsFTUE2;
}
static bool IsTold() { return SavedOnline().hasPlayerSpokenToDimensionsZorv_DimensionsFTUE3; }
static bool IsDone() { return SavedOnline().hasPlayerSeenDimensionSelectMenuFTUE_DimensionsFTUE4; }

bool DimensionsFtue::ShouldShowNotInDudadavidPopup() { return !IsCalled() && !IsTold() && !IsDone(); }
// Tests only the second popup flag, not IsCalled(), so having seen the first popup doesn't
// suppress this one.
bool DimensionsFtue::ShouldShowInDudadavidPopup() {
    return !SavedOnline().hasPlayerSeenDudadavidPopup_DimensionsFTUE2 && !IsTold() && !IsDone();
}
bool DimensionsFtue::ShouldShowDimensionsZorvInDudadavid() { return IsCalled() && !IsTold() && !IsDone(); }
bool DimensionsFtue::ShouldShowDimensionsFTUEInPortal() { return IsCalled() && IsTold() && !IsDone(); }
