#pragma once

#include "engine/core/Event.h"

// How a player hears that the portal leads to more worlds: somebody calls, tells more in the first dimension, and sends
// the player into the portal. Each step is remembered in the multiplayer record.
class DimensionsFtue {
public:
    static inline Event<> OnFTUEUpdate;  // a step has been taken

    static bool ShouldShowNotInDudadavidPopup();  // the call, in any other dimension
    static bool ShouldShowInDudadavidPopup();     // the call in the first one
    static bool ShouldShowDimensionsZorvInDudadavid();
    static bool ShouldShowDimensionsFTUEInPortal();
};
