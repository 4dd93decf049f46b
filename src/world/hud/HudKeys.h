#pragma once

#include "ui/KeyChoices.h"

// Keys for the buttons around a world, where arrows walk: Enter turns to the buttons, first of all to a friend who
// wants to battle, unless it is for the A button. An arrow that leads to none
// turns back to the world. When the player can't walk, keys choose at once.
class HudKeys : public KeyChoices {
public:
    // Whether the keys are for the buttons now, not for walking and talking.
    static bool AreForButtons();
    // Whether a key that does what a touch of the A button does went down: Space, or Enter while the player walks or
    // there is something to press it for.
    static bool PlayerPressesA();

    void OnUpdate() override;
    void OnDisable() override;

private:
    std::vector<SceneObject*> Choices() const override;
    bool isPlaceKept() const override { return false; }
    bool CanWalk() const;

    bool _isLeft = false;  // from the next frame on, keys walk and talk again
};
