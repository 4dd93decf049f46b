#pragma once

#include "engine/core/Event.h"
#include "profile/MultiplayerSaveData.h"

// What newcomers are told about the other dimensions, one step after the other: a message on entering a world, a guide at
// the portal of the first one, and a few words where one chooses a dimension. The flags are in the player's record.
class DimensionsHints {
public:
    // After each step; the guide comes and goes.
    static inline Event<> OnFTUEUpdate;

    static bool ShouldShowNotInDudadavidPopup();
    static bool ShouldShowInDudadavidPopup();
    static bool ShouldShowDimensionsZorvInDudadavid();
    static bool ShouldShowDimensionsFTUEInPortal();

    // Marks a step as done: saves it and tells.
    static void Complete(bool MultiplayerSaveData::*step);
};
