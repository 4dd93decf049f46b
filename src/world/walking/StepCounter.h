#pragma once

#include "engine/core/Event.h"

// Counts the player's own steps, for hints that wait for some.
class StepCounter {
public:
    Event<> StepCounterReachedEvent;
    Event<> RunActivatedEvent;  // every counted step at a run

    // Tells when the player has gone so many steps; 0 for never.
    void SetStepCounter(int stepCounter) { _stepCount = std::max(stepCounter, 0); }

protected:
    void CountStep(float speedMultiplier);

private:
    int _stepCount = 0;  // still to go; 0: nobody counts
};
