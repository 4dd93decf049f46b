#pragma once

#include <cmath>

#include "engine/core/SceneObject.h"

// Turns the wheel that shows while the player waits.
inline void Spin(SceneObject& wheel, float deltaTime, float degreesPerSecond = -400) {
    const float turned = wheel.transform().localEuler().z + degreesPerSecond * deltaTime;
    wheel.transform().SetLocalEuler({0, 0, std::fmod(turned, 360.0f)});
}
