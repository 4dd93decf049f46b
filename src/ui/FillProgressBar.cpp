/*
 * Fills an image by the share of steps done, at once or over time, where a tween calls SetSteps
 * with the values between.
 */
#include "ui/FillProgressBar.h"

#include <cmath>

#include "engine/core/Tween.h"
#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(FillProgressBar);

void FillProgressBar::Describe(ComponentType& type) { type.Field("fill", &FillProgressBar::_fill); }

void FillProgressBar::SetMaxSteps(float maxValue, int newValue) {
    _totalBarSteps = maxValue;
    if (newValue >= 0) SetSteps(static_cast<float>(newValue));
}

void FillProgressBar::SetSteps(float newValue) {
    // Capped at the total: 7 of 5 shows a full bar. A total of 0 shows an empty one.
    _currentSteps = std::min(newValue, _totalBarSteps);
    if (_fill) _fill->fillAmount = _totalBarSteps > 0 ? _currentSteps / _totalBarSteps : 0;
}

Steps FillProgressBar::SetHPWithTween(float newValue) {
    // A whole bar takes a second, so from 2 to 7 of 10 takes half of one.
    const float seconds = std::abs(newValue - _currentSteps) / _totalBarSteps;
    if (seconds == 0) co_return;
    co_await To<float>(
        this, [this] { return _currentSteps; }, [this](float value) { SetSteps(value); }, newValue, seconds)
        .Done();
}
