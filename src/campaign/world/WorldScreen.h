#pragma once

#include "app/StateBase.h"

// A screen on which the player walks about. It waits below menus, which may hide it or change who follows the player.
class WorldScreen : public StateBase {
public:
    virtual void ShowWorld(bool value) = 0;
    virtual void RefreshPlayerKibboies() = 0;
    virtual void RefreshPlayerAsset() = 0;

    // The one that waits now, or null.
    static WorldScreen* Cached();
};
