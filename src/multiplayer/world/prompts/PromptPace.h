#pragma once

#include <glm/vec3.hpp>
#include <optional>

#include "engine/core/Event.h"
#include "multiplayer/world/prompts/EventPrompts.h"

// With much going on, newcomers could do nothing but read. So each hint waits until the player has walked on a little from
// where the last one was read.
class PromptPace : public EventPrompts {
public:
    Event<> NextHintDueEvent;

    bool IsTimeForHints() const;
    // The world has opened, and said what belongs to that.
    void Arrive() { _hasArrived = true; }
    // Something has been read: a hint, a dialogue, another screen.
    void Rest();

    void OnStart() override;
    void OnUpdate() override;

private:
    bool _hasArrived = false;
    std::optional<glm::vec3> _restPlace;

    static constexpr float kDistance = 15;  // cells
};
