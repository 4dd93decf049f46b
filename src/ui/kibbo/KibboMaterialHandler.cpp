/*
 * Gives a figure in the world the material and the animation flags of its variant. SetVariant runs
 * both switches. Each looks for its own component on the object and does nothing without it, so a
 * figure may have only one of the two.
 */
#include "ui/kibbo/KibboMaterialHandler.h"

#include "app/App.h"
#include "engine/animation/Animator.h"
#include "engine/core/SceneObject.h"
#include "engine/templates/ComponentType.h"
#include "engine/world/SpriteRenderer.h"
#include "ui/kibbo/KibboVariantMaterialsController.h"

REGISTER_COMPONENT(KibboMaterialHandler);

void KibboMaterialHandler::SetVariant(KibboVariant variant) {
    SwitchMaterial(variant);
    SwitchAnimation(variant);
}

void KibboMaterialHandler::SwitchMaterial(KibboVariant variant) {
    auto* renderer = object().Get<SpriteRenderer>();
    if (!renderer) return;
    // The controller must exist before a variant is set on a figure with a SpriteRenderer.
    const KibboVariantMaterialsController& materials = *App::materialsController;
    switch (variant) {
        case KibboVariant::Normal: renderer->material = materials.DefaultKibboOverworld(); break;
        case KibboVariant::Shiny: renderer->material = materials.OverworldShiny; break;
        case KibboVariant::Pulsing: renderer->material = materials.OverworldPulsing; break;
    }
}

void KibboMaterialHandler::SwitchAnimation(KibboVariant variant) {
    auto* animator = object().Get<Animator>();
    if (!animator) return;
    // Both flags are written each time, so going from Shiny to Pulsing also clears the first, and
    // Normal clears both.
    animator->SetBool(SHINY_ANIMATION_FLAG, variant == KibboVariant::Shiny);
    animator->SetBool(PULSING_ANIMATION_FLAG, variant == KibboVariant::Pulsing);
}
