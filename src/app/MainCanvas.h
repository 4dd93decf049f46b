#pragma once

#include <glm/vec2.hpp>

#include "engine/core/Component.h"

// The surface on which all screens lie. There is one, for the whole run.
class MainCanvas : public Component {
public:
    void OnCreate() override;
    glm::vec2 size() const;  // in canvas units

    // All that lights up or darkens the whole screen asks here first. More than three flashes a second can bring on a
    // fit, so each keeps its distance from the one before, whatever the player presses.
    bool TakeFlash();

private:
    static constexpr double kBetweenFlashes = .5;  // seconds

    double _lastFlash = -kBetweenFlashes;
};
