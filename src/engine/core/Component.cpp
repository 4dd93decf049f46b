/*
 * Moves a component through its life and ends its step sequences with it. Create, SetEnabled and
 * TearDown change flags, and RefreshRunning turns a change in their combined result into OnEnable
 * or OnDisable. The hooks run under Guard, so the steps after a hook that throws still happen.
 */
#include "engine/core/Component.h"

#include "engine/core/Engine.h"
#include "engine/core/SceneObject.h"
#include "engine/core/StepRunner.h"

void Component::SetEnabled(bool enabled) {
    _enabled = enabled;
    RefreshRunning();
}

void Component::Create() {
    if (_created || _tornDown) return;
    _created = true;
    Engine::Get().Register(*this);
    Guard(this, [this] { OnCreate(); });
}

void Component::RefreshRunning() {
    const bool active = _object->isActive();
    const bool running = _created && _enabled && active && !_tornDown;
    if (running != _running) {
        // Stored before the hook, so that a hook that calls SetEnabled compares with the new state
        // and doesn't set itself off again.
        _running = running;
        Guard(this, [&] { running ? OnEnable() : OnDisable(); });
    }
    if (active) return;
    for (const auto& weak : std::exchange(_sequences, {})) {
        if (auto sequence = weak.lock()) Engine::Get().steps.Stop(sequence, false);
    }
}

void Component::TearDown() {
    if (_tornDown) return;
    _tornDown = true;
    // With _tornDown set this comes out as not running, so OnDisable precedes OnDestroy.
    RefreshRunning();
    // RefreshRunning leaves the sequences alone while the object is active, as when just this
    // component goes.
    for (const auto& weak : std::exchange(_sequences, {})) {
        if (auto sequence = weak.lock()) Engine::Get().steps.Stop(sequence, false);
    }
    if (_created) Guard(this, [this] { OnDestroy(); });
    Forget();
}

Running Component::Start(Steps steps) { return Running(Engine::Get().steps.Start(*this, std::move(steps))); }

void Component::StopAllSteps() {
    for (const auto& weak : std::vector(_sequences)) {
        if (auto sequence = weak.lock()) Engine::Get().steps.Stop(sequence, true);
    }
}

void Component::StopOtherSteps() { Engine::Get().steps.StopOthers(_sequences); }

static Steps CallLater(float seconds, std::function<void()> call, float period) {
    co_await Seconds(seconds);
    call();
    while (period > 0) {
        co_await Seconds(period);
        call();
    }
}

Running Component::Delay(float seconds, std::function<void()> call, float period) {
    return Start(CallLater(seconds, std::move(call), period));
}
