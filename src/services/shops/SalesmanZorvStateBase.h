#pragma once

#include "app/PlainState.h"

// The salesman's counter in either game mode, between his shelves and his wardrobe. His music plays for as long as the
// player is with him.
class SalesmanZorvStateBase : public PlainState {
public:
    void Activate(SceneObject& container, Transition transInInfo) override;
    void CreateUI(SceneObject& container) override;
    // Also at his shelves, from where the player may have been at the capsule machines, which have their own.
    void PlayMusic() const;

protected:
    // The screens of the mode.
    struct Screens {
        const char *pauseMenu, *items, *customization;
    };
    explicit SalesmanZorvStateBase(const Screens& screens) : _screens(screens) {}

private:
    // From the pause menu the player orders in passing, to the music of the world.
    bool playStoreSoundtrack() const;
    void UIItemsHandler();
    void UICustomizationHandler();
    void UIBackHandler();

    const Screens _screens;
};
