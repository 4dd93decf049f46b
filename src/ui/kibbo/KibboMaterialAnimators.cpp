/*
 * Advances the shiny and pulsing variants with each Update and writes the results into their
 * material, if one is set.
 */
#include "ui/kibbo/KibboMaterialAnimators.h"

void ShinyAnimator::Update(float dt) {
    hueShift = hueShift < parameters.hueShiftLength ? hueShift + dt : 0;
    shinyLocation = hueShift < parameters.hueShiftLength ? shinyLocation + dt : 0;
    if (!_material) return;
    // Halfway, at 1.075 of 2.15 seconds, the hue has turned by 180 degrees; a last step beyond the
    // end is capped.
    _material->hsvShift = std::min(hueShift / parameters.hueShiftLength * 360, 360.0f);
    // The gleam arrives after 1.4 seconds and rests there until the hue's cycle ends.
    _material->shineLocation = std::min(shinyLocation / parameters.shineLength, 1.0f);
}

void PulsingAnimator::Update(float dt) {
    const float step = speed * dt;
    timer += step;
    lerpValue += state == ePulsingAnimState::Growing ? step : -step;
    // Steps can carry lerpValue a little past 0 or 1, so only the clamped value reaches the
    // material.
    const float strength = std::clamp(lerpValue, 0.0f, 1.0f);
    if (material) {
        material->color = Color::White + (_kMainColor - Color::White) * strength;
        material->glow = _kGlowIntensity * strength;
        material->outlineWidth = _kOutlineWidth * strength;
    }
    if (timer < 1) return;
    state = state == ePulsingAnimState::Growing ? ePulsingAnimState::Shrinking : ePulsingAnimState::Growing;
    timer = 0;
}
