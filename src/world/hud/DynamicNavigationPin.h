#pragma once

#include "engine/core/Component.h"
#include "engine/core/Tween.h"

class ComponentType;

// A pin that stands in the world where the player should go, and bounces.
class DynamicNavigationPin : public Component {
public:
    static void Describe(ComponentType& type);

    // On the ground there, or hovering above somebody who must not be hidden.
    void Place(glm::vec3 place, float height);
    void Assemble();
    void Disassemble();
    void ResetBounce();

    void OnStart() override;
    void OnUpdate() override;

private:
    void FindGround();
    Steps Bounce();

    float _timeBetweenBounces = 1.23f, _bounceHeight = 1, _levitateDuration = .23f, _bounceDuration = 1;
    float _assemblyTime = .6f, _assembleOvershoot = 1.23f, _assemblePeriod = .5f, _disassemblyTime = .2f;
    bool _canBounce = true;

    float _height = 0, _groundHeight = 0;
    bool _hasStartedAssembling = false;
    float _nextBounceCountdown = 0;
    Running _bounce;
};
