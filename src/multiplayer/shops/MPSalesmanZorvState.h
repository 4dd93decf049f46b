#pragma once

#include "app/PlainState.h"

// The salesman's counter online, between his shelves and his wardrobe. His music plays for as long as the player is
// with him.
class MPSalesmanZorvState : public PlainState {
public:
    void OnCreate() override;
    void Activate(SceneObject& container, Transition transInInfo) override;
    void CreateUI(SceneObject& container) override;
    // Also at his shelves, from where the player may have been at the capsule machines, which have their own.
    static void PlayMusic();

private:
    // From the pause menu the player orders in passing, to the music of the world.
    static bool playStoreSoundtrack();
    void UIItemsHandler();
    void UICustomizationHandler();
    void UIBackHandler();
};
