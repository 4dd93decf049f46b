/*
 * Fills the head of a Kibbo page from a species. SetUp sets the pictures and the number, then
 * leaves the name and division to SetLabels, which can also run alone to write them again.
 */
#include "ui/screens/SpeciesBar.h"

#include "app/App.h"
#include "app/AssetBundleController.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Image.h"
#include "ui/Child.h"
#include "ui/kibbo/KibboDivisionBar.h"
#include "ui/kibbo/KibboElementImage.h"
#include "ui/kibbo/KibboIconMaterialHandler.h"

REGISTER_COMPONENT(SpeciesBar);

void SpeciesBar::Describe(ComponentType& type) { type.Field("genderSprites", &SpeciesBar::genderSprites); }

void SpeciesBar::SetUp(const Species& species, KibboVariant variant) {
    // Kept as a copy because SetLabels needs the species after this call has ended.
    _species = species;
    auto& icon = *FindChild<Image>(*this, "Icon");
    icon.SetSprite(App::assetBundle->LoadSprite(species.assetID, eSpriteAssetType::ICON));
    KibboIconMaterialHandler::ShowVariant(variant, icon);
    // The gender's number is the index into the sprites, so their order must follow the enum. A
    // missing sprite makes at throw.
    FindChild<Image>(*this, "Gender")->SetSprite(genderSprites.at(static_cast<std::size_t>(species.gender)));
    FindChild<KibboElementImage>(*this, "Element")->SetUp(species.element, eElementImageSize::SMALL, false);
    SetChildText(*this, "Number", species.NumberText());
    SetLabels();
}

void SpeciesBar::SetLabels() {
    // Before SetUp there is no species yet, and the labels are left as they are.
    if (_species.id.empty()) return;
    SetChildText(*this, "Name", _species.Name());
    FindChild<KibboDivisionBar>(*this, "DivisionBar")->SetUp(_species.division);
}
