/*
 * Gives the variant materials their fixed values once, then advances the two icon materials each
 * frame through the animators that OnCreate tied to them.
 */
#include "ui/kibbo/KibboVariantMaterialsController.h"

#include "engine/core/Engine.h"

void KibboVariantMaterialsController::OnCreate() {
    _shinyUIAnimator.SetMaterial(ShinyUI);
    _pulsingUIAnimator.SetMaterial(PulsingUI);
    // In the world the figures' own animation does the rest.
    OverworldShiny->hsvShift = 150;
    OverworldPulsing->glow = .6f;
    OverworldPulsing->outlineWidth = .06f;
    OverworldPulsing->color = {.75f, .9f, .6f, 1};
}

void KibboVariantMaterialsController::OnUpdate() {
    const float seconds = Engine::Get().clock.delta;
    _shinyUIAnimator.Update(seconds);
    _pulsingUIAnimator.Update(seconds);
}
