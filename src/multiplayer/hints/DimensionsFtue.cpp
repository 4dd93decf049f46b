#include "multiplayer/hints/DimensionsFtue.h"

#include "profile/SaveDataController.h"

static const MultiplayerSaveData& Saved() { return SaveDataController::Get().multiplayer; }

static bool IsCalled() {
    return Saved().hasPlayerSeenNotInDudadavidPopup_DimensionsFTUE1 || Saved().hasPlayerSeenDudadavidPopup_DimensionsFTUE2;
}
static bool IsTold() { return Saved().hasPlayerSpokenToDimensionsZorv_DimensionsFTUE3; }
static bool IsDone() { return Saved().hasPlayerSeenDimensionSelectMenuFTUE_DimensionsFTUE4; }

bool DimensionsFtue::ShouldShowNotInDudadavidPopup() { return !IsCalled() && !IsTold() && !IsDone(); }
bool DimensionsFtue::ShouldShowInDudadavidPopup() {
    return !Saved().hasPlayerSeenDudadavidPopup_DimensionsFTUE2 && !IsTold() && !IsDone();
}
bool DimensionsFtue::ShouldShowDimensionsZorvInDudadavid() { return IsCalled() && !IsTold() && !IsDone(); }
bool DimensionsFtue::ShouldShowDimensionsFTUEInPortal() { return IsCalled() && IsTold() && !IsDone(); }
