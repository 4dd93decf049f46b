#pragma once

#include "engine/core/Component.h"
#include "engine/core/Steps.h"
#include "engine/ui/Image.h"

class ComponentType;

// Steps done of a total, as a bar.
class FillProgressBar : public Component {
public:
    static void Describe(ComponentType& type);

    // A negative value leaves the bar as it is until the next SetSteps.
    void SetMaxSteps(float maxValue, int newValue);
    void SetSteps(float newValue);
    Steps SetHPWithTween(float newValue);

private:
    Ref<Image> _fill;
    float _totalBarSteps = 1, _currentSteps = 0;
};
