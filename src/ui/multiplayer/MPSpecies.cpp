/*
 * Writes a species, or the wish for any species, into a cell's children. ShowSpecies uses
 * ShowSpeciesIcon for the picture and adds name, division and element.
 */
#include "ui/multiplayer/MPSpecies.h"

#include "content/multiplayer/MPKibboDefs.h"
#include "content/multiplayer/MPTradeData.h"
#include "content/text/MPTextDefs.h"
#include "ui/AssetIcon.h"
#include "ui/Child.h"
#include "ui/kibbo/KibboDivisionBarSmall.h"
#include "ui/kibbo/KibboElementImage.h"

void ShowSpeciesIcon(const Component& cell, std::string_view path, const std::string& id) {
    // The "any" ID has a fixed icon of its own and is not looked up among the species.
    if (id == MPTradeData::kAnyKibbo) return SetChildIcon(cell, path, "Icon_AnyKibbo", eSpriteAssetType::NONE);
    SetChildIcon(cell, path, MPKibboDefs::AssetID(id));
}

void ShowSpecies(const Component& cell, const std::string& id) {
    const bool isAny = id == MPTradeData::kAnyKibbo;
    ShowSpeciesIcon(cell, "Portrait/Icon", id);
    SetChildText(cell, "Name", isAny ? MPTextDefs::TRADE_LOOKING_FOR_ANY_KIBBO() : MPKibboDefs::Name(id));
    // The bar is hidden for "any", yet Division and ElementType are still asked about that ID, so
    // both have to accept it.
    ShowChild(cell, "DivisionBar", !isAny);
    FindChild<KibboDivisionBarSmall>(cell, "DivisionBar")->SetUp(MPKibboDefs::Division(id));
    FindChild<KibboElementImage>(cell, "ElementType")
        ->SetUp(MPKibboDefs::ElementType(id), eElementImageSize::LARGE, true);
}
