/*
 * Counts the steps down to 0, telling of runs on the way.
 */
#include "world/walking/StepCounter.h"

#include "app/GameDefs.h"

void StepCounter::CountStep(float speedMultiplier) {
    if (_stepCount == 0) return;
    --_stepCount;
    const bool isLast = _stepCount == 0;
    if (speedMultiplier == GameDefs::kPlayerRunSpeedModifier) RunActivatedEvent();
    // Checked again because a listener of RunActivatedEvent may have set a new count.
    if (isLast && _stepCount == 0) StepCounterReachedEvent();
}
