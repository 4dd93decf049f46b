/*
 * Keeps a pin on the ground, or a given height above it, and starts a bounce whenever a countdown
 * runs out. Place and Assemble measure the ground before they reset the bounce, because the reset
 * puts the pin at the stored height. Assemble and Disassemble scale the pin up and down and switch
 * the bouncing on and off with it.
 */
#include "world/hud/DynamicNavigationPin.h"

#include "engine/core/Engine.h"
#include "engine/templates/ComponentType.h"
#include "world/walking/NodeUtils.h"

REGISTER_COMPONENT(DynamicNavigationPin);

void DynamicNavigationPin::Describe(ComponentType& type) {
    type.Field("bounceHeight", &DynamicNavigationPin::_bounceHeight);
    type.Field("canBounce", &DynamicNavigationPin::_canBounce);
}

void DynamicNavigationPin::FindGround() {
    _groundHeight = NodeUtils::GetGroundCollisionValue(object().transform().position()) + _height;
}

void DynamicNavigationPin::Place(glm::vec3 place, float height) {
    _height = height;
    object().transform().SetPosition(place);
    FindGround();
    ResetBounce();
}

void DynamicNavigationPin::OnStart() {
    FindGround();
    _nextBounceCountdown = _timeBetweenBounces;
}

void DynamicNavigationPin::ResetBounce() {
    _bounce.Stop();
    const glm::vec3 place = object().transform().position();
    object().transform().SetPosition({place.x, _groundHeight, place.z});
}

void DynamicNavigationPin::Assemble() {
    // NavigationUI calls this on every refresh while the target is more than 1 away; without the
    // flag each call would start the scaling afresh.
    if (_hasStartedAssembling) return;
    KillTweens(&object());
    FindGround();
    ResetBounce();
    _canBounce = true;
    _hasStartedAssembling = true;
    _nextBounceCountdown = 0;
    ScaleTo(object(), 1, _assemblyTime).SetEase(Ease::OutElastic, _assembleOvershoot, _assemblePeriod);
}

void DynamicNavigationPin::Disassemble() {
    if (!_hasStartedAssembling) return;
    _canBounce = false;
    _hasStartedAssembling = false;
    KillTweens(&object());
    ScaleTo(object(), 0, _disassemblyTime);
}

void DynamicNavigationPin::OnUpdate() {
    // The countdown rests during a bounce, so with the defaults .23 + 1 seconds of bouncing are
    // followed by about 1.23 seconds of standing still.
    if (!_canBounce || _bounce) return;
    _nextBounceCountdown -= Engine::Get().clock.delta;
    if (_nextBounceCountdown > 0) return;
    // Adding keeps what the frame overshot: from -.02 the next wait is 1.21 seconds.
    _nextBounceCountdown += _timeBetweenBounces;
    _bounce = Start(Bounce());
}

Steps DynamicNavigationPin::Bounce() {
    co_await MoveLocalTo(object(), Axis::Y, _groundHeight + _bounceHeight, _levitateDuration)
        .SetEase(Ease::OutCubic)
        .Done();
    co_await MoveLocalTo(object(), Axis::Y, _groundHeight, _bounceDuration).SetEase(Ease::OutBounce).Done();
}
