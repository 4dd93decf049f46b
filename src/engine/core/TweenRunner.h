#pragma once

#include <memory>
#include <vector>

#include "engine/core/Tween.h"

// Moves all tweens on by a frame, also those of inactive objects.
class TweenRunner {
public:
    void Add(std::shared_ptr<TweenState> state) { _states.push_back(std::move(state)); }
    // Lets go of one that a sequence plays from now on.
    void Release(const std::shared_ptr<TweenState>& state) { std::erase(_states, state); }
    void Run();
    std::vector<std::shared_ptr<TweenState>> Of(const Object* target) const;

private:
    std::vector<std::shared_ptr<TweenState>> _states;
};
