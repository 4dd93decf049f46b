#pragma once

#include <functional>

#include "engine/core/Component.h"
#include "engine/core/Engine.h"

// What somebody says to themselves on the way, every minute. A menu that hides the world only puts it off.
class Remarks : public Component {
public:
    std::function<void()> say;

    void OnUpdate() override {
        _wait -= Engine::Get().clock.delta;
        if (_wait > 0) return;
        _wait += kPause;
        say();
    }

private:
    static constexpr float kFirst = 5, kPause = 60;  // seconds

    float _wait = kFirst;
};
