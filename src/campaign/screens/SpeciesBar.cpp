/*
 * Fills the children of a species bar from the static data of one species. SetUp sets what doesn't
 * depend on the language and then calls SetLabels, which can also run alone to refresh the name
 * from the remembered id.
 */
#include "campaign/screens/SpeciesBar.h"

#include "app/App.h"
#include "app/AssetBundleController.h"
#include "content/KibboDefs.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Image.h"
#include "ui/Child.h"
#include "ui/kibbo/KibboDivisionBar.h"
#include "ui/kibbo/KibboElementImage.h"

REGISTER_COMPONENT(SpeciesBar);

void SpeciesBar::Describe(ComponentType& type) { type.Field("genderSprites", &SpeciesBar::genderSprites); }

void SpeciesBar::SetUp(const std::string& id) {
    _id = id;
    FindChild<Image>(*this, "Icon")
        ->SetSprite(App::assetBundle->LoadSprite(KibboDefs::AssetID(id), eSpriteAssetType::ICON));
    // The gender's enum value is the index, so the sprites must keep the order of the enum; at()
    // throws if the list is too short.
    FindChild<Image>(*this, "Gender")->SetSprite(genderSprites.at(static_cast<std::size_t>(KibboDefs::Gender(id))));
    FindChild<KibboElementImage>(*this, "Element")->SetUp(KibboDefs::ElementType(id), eElementImageSize::SMALL, false);
    SetChildText(*this, "Number", KibboDefs::GetKibboNumberText(id));
    SetLabels();
}

void SpeciesBar::SetLabels() {
    // Labels may be asked for before SetUp has given an id; there is no species to look up then.
    if (_id.empty()) return;
    SetChildText(*this, "Name", KibboDefs::Name(_id));
    FindChild<KibboDivisionBar>(*this, "DivisionBar")->SetUp(KibboDefs::Division(_id));
}
