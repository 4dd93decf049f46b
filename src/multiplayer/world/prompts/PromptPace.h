#pragma once

#include <glm/vec3.hpp>
#include <optional>

#include "engine/core/Event.h"
#include "multiplayer/world/prompts/EventPrompts.h"

// With much going on, newcomers could do nothing but read. So each hint waits until the player has walked on a little from
// where the last one was read, and stands still: who is on the way somewhere arrives first, unless that takes long.
class PromptPace : public EventPrompts {
public:
    Event<> NextHintDueEvent;

    bool IsTimeForHints() const;
    bool IsPlayerOnTheWay() const { return _walkedFor > 0 && _walkedFor < kPatience; }
    // The world has opened, and said what belongs to that.
    void Arrive() { _hasArrived = true; }
    // Something has been read: a hint, a dialogue, another screen.
    void Rest();

    void OnStart() override;
    void OnUpdate() override;

private:
    bool _hasArrived = false;
    std::optional<glm::vec3> _restPlace;
    float _stoodFor = kMoment, _walkedFor = 0;  // seconds; who stops for less than a moment walks on

    static constexpr float kDistance = 15;  // cells
    static constexpr float kMoment = .5f, kPatience = 20;  // seconds
};
