/*
 * Advances the tweens by the frame's time and drops the ended ones after the pass; Of finds those
 * still going for a target.
 */
#include "engine/core/TweenRunner.h"

#include <algorithm>

#include "engine/core/Engine.h"

void TweenRunner::Run() {
    const auto& clock = Engine::Get().clock;
    // Tweens that are added during the pass wait for the next one.
    for (std::size_t i = 0, count = _states.size(); i < count; ++i) {
        TweenState& state = *_states[i];
        if (state.ended || state.paused) continue;
        if (!state.target) {
            state.ended = true;
            continue;
        }
        // Keeps the state alive even if a call releases it from the list.
        const auto keep = _states[i];
        state.elapsed += state.realTime ? clock.realDelta : clock.delta;
        const bool well = Guard(state.target.get(), [&] {
            if (state.Seek(state.elapsed)) state.Finish(true);
        });
        if (!well) state.ended = true;
    }
    std::erase_if(_states, [](const auto& state) { return state->ended; });
}

std::vector<std::shared_ptr<TweenState>> TweenRunner::Of(const Object* target) const {
    std::vector<std::shared_ptr<TweenState>> found;
    for (const auto& state : _states) {
        if (!state->ended && state->target.get() == target) found.push_back(state);
    }
    return found;
}
