/*
 * Switches a component on and off, waiting a random time after each switch, until this one is
 * disabled or has nothing to switch.
 */
#include "world/walking/Flicker.h"

#include "engine/core/Random.h"
#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(Flicker);

void Flicker::Describe(ComponentType& type) {
    type.Field("onMinTime", &Flicker::onMinTime);
    type.Field("onMaxTime", &Flicker::onMaxTime);
    type.Field("offMinTime", &Flicker::offMinTime);
    type.Field("offMaxTime", &Flicker::offMaxTime);
}

void Flicker::OnEnable() {
    // Enabling again must not start a second loop, or both would switch the same component.
    if (!_flicking) _flicking = Start(Flick());
}

Steps Flicker::Flick() {
    co_await NextFrame();  // whoever has added it says what flickers
    while (isEnabled() && componentToFlick) {
        const bool isOn = !componentToFlick->isEnabled();
        componentToFlick->SetEnabled(isOn);
        co_await Seconds(isOn ? Random::Float(onMinTime, onMaxTime) : Random::Float(offMinTime, offMaxTime));
    }
}
