#pragma once

#include "app/StateBase.h"

// A screen on which the player walks about. It waits below menus, which may hide it or change who follows the player.
class WorldScreen : public StateBase {
public:
    virtual void ShowWorld(bool value) = 0;
    virtual void RefreshPlayerKibboies() = 0;
    virtual void RefreshPlayerAsset() = 0;

    // While the player deals with somebody, no widget opens anything else.
    virtual bool IsBusy() const { return false; }
    // Nobody in the world can be dealt with until it comes back: a widget opens something above it.
    virtual void BlockInteractions() {}
    // Whether the player stands before somebody or something that the A button deals with, or is told to press it.
    virtual bool IsAButtonDue() const = 0;

    // The one that is open, maybe below menus; or null.
    static WorldScreen* Current();

    // The sounds and the flash by which a healing centre heals.
    static Steps FlashForHealing();
};
