/*
 * Shows a variant by giving the icon one of the materials of App::materialsController. SetVariant
 * and SwitchMaterial remember the variant and pass it to ShowVariant, which chooses the material,
 * and HandleSwitchMaterial assigns it. The two static methods need no handler and remember
 * nothing.
 */
#include "ui/kibbo/KibboIconMaterialHandler.h"

#include "app/App.h"
#include "engine/templates/ComponentType.h"
#include "engine/world/SpriteRenderer.h"
#include "ui/kibbo/KibboVariantMaterialsController.h"

REGISTER_COMPONENT(KibboIconMaterialHandler);

void KibboIconMaterialHandler::Describe(ComponentType& type) {
    type.Field("icon", &KibboIconMaterialHandler::_icon);
    type.Field("variant", &KibboIconMaterialHandler::mod);
}

void KibboIconMaterialHandler::OnCreate() {
    // The icon has to be known before SetVariant, which would otherwise only store the variant.
    // One that was set before there was an icon is shown now.
    if (!_icon) _icon = object().Get<Image>();
    SetVariant(mod);
}

void KibboIconMaterialHandler::SwitchMaterial(KibboVariant variant, Image* kibboIcon) {
    mod = variant;
    if (kibboIcon) ShowVariant(variant, *kibboIcon);
}

void KibboIconMaterialHandler::ShowVariant(KibboVariant variant, Image& kibboIcon) {
    // The controller has to exist before the first icon is shown.
    const KibboVariantMaterialsController& materials = *App::materialsController;
    HandleSwitchMaterial(variant == KibboVariant::Shiny     ? materials.ShinyUI
                         : variant == KibboVariant::Pulsing ? materials.PulsingUI
                                                            : materials.DefaultKibboUI(),
                         &kibboIcon);
}

void KibboIconMaterialHandler::HandleSwitchMaterial(const std::shared_ptr<Material>& material, Image* kibboIcon) {
    if (!kibboIcon) return;
    kibboIcon->material = material;
    for (auto* sprite : kibboIcon->object().GetAllInChildren<SpriteRenderer>(true)) sprite->material = material;
}
