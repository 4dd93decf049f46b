/*
 * Slides a panel between two x positions, changing sides with each call.
 */
#include "ui/screens/CompareMenuMover.h"

#include "engine/core/Tween.h"
#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(CompareMenuMover);

void CompareMenuMover::Describe(ComponentType& type) {
    type.Field("range", &CompareMenuMover::_XMinMax);
    type.Field("seconds", &CompareMenuMover::_transitionTimeSeconds);
}

void CompareMenuMover::SwapToOtherKibbo() {
    isSetToRight = !isSetToRight;
    // The side has already changed, so a call during a slide turns the panel back from where it
    // is.
    KillTweens(&object());
    MoveAnchoredTo(object(), Axis::X, isSetToRight ? _XMinMax.y : _XMinMax.x, _transitionTimeSeconds)
        .SetEase(Ease::OutCubic);
}
