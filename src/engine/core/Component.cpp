#include "engine/core/Component.h"

#include "engine/core/Engine.h"
#include "engine/core/SceneObject.h"
#include "engine/core/StepRunner.h"

void Component::SetEnabled(bool enabled) {
    enabled_ = enabled;
    RefreshRunning();
}

void Component::Create() {
    if (created_ || tornDown_) return;
    created_ = true;
    Engine::Get().Register(*this);
    Guard(this, [this] { OnCreate(); });
}

void Component::RefreshRunning() {
    const bool active = object_->isActive();
    const bool running = created_ && enabled_ && active && !tornDown_;
    if (running != running_) {
        running_ = running;
        Guard(this, [&] { running ? OnEnable() : OnDisable(); });
    }
    if (active) return;
    for (const auto& weak : std::exchange(sequences_, {})) {
        if (auto sequence = weak.lock()) Engine::Get().steps.Stop(sequence, false);
    }
}

void Component::TearDown() {
    if (tornDown_) return;
    tornDown_ = true;
    RefreshRunning();
    for (const auto& weak : std::exchange(sequences_, {})) {
        if (auto sequence = weak.lock()) Engine::Get().steps.Stop(sequence, false);
    }
    if (created_) Guard(this, [this] { OnDestroy(); });
    Forget();
}

Running Component::Start(Steps steps) { return Running(Engine::Get().steps.Start(*this, std::move(steps))); }

void Component::StopAllSteps() {
    for (const auto& weak : std::vector(sequences_)) {
        if (auto sequence = weak.lock()) Engine::Get().steps.Stop(sequence, true);
    }
}

void Component::StopOtherSteps() { Engine::Get().steps.StopOthers(sequences_); }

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
