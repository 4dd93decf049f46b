/*
 * Draws a species in a list cell and leaves its variant with the portrait, from which Variant
 * reads it back. An override replaces the cell's id, but the species still comes from `id`.
 */
#include "ui/multiplayer/MPKibboCellSimple.h"

#include "engine/templates/ComponentType.h"
#include "ui/Child.h"
#include "ui/kibbo/KibboIconMaterialHandler.h"
#include "ui/multiplayer/MPSpecies.h"

REGISTER_COMPONENT(MPKibboCellSimple);

void MPKibboCellSimple::SetUp(const std::string& id, const std::optional<std::string>& overrideID) {
    CellBase::SetUp(overrideID.value_or(id));
    ShowSpecies(*this, id);
}

KibboVariant MPKibboCellSimple::Variant() const {
    return FindChild<KibboIconMaterialHandler>(*this, "Portrait")->Variant();
}

void MPKibboCellSimple::SetVariant(KibboVariant variant) {
    FindChild<KibboIconMaterialHandler>(*this, "Portrait")->SetVariant(variant);
}
