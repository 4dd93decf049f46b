/*
 * Shows a count, hides the widget when there is none, and pulses while enabled.
 */
#include "ui/PipUI.h"

#include <string>

#include "engine/core/Tween.h"
#include "engine/templates/ComponentType.h"
#include "ui/Child.h"

REGISTER_COMPONENT(PipUI);

void PipUI::SetPipCount(int count) {
    _pips = count;
    SetChildText(*this, "PipNum", std::to_string(count));
    object().SetActive(count > 0);
}

void PipUI::OnEnable() {
    // A pulse cut off midway leaves its scale behind, so the next starts from 1.
    KillTweens(&object());
    object().transform().SetLocalScale(glm::vec3(1));
    ScaleTo(object(), scaleBig, scaleDuration).SetLoops(-1, true);
}
