/*
 * Shows one side of a trade: a certain Kibbo, a species, any Kibbo, or a plus sign while nothing
 * is chosen. SetUp decides by id which parts appear. SetAdditionalKibboData comes after it,
 * because it decides anew by level whether the bars are shown.
 */
#include "ui/multiplayer/MPKibboTradeCell.h"

#include "content/multiplayer/MPTradeData.h"
#include "engine/templates/ComponentType.h"
#include "ui/Child.h"
#include "ui/kibbo/KibboHPBar.h"
#include "ui/kibbo/KibboIconMaterialHandler.h"
#include "ui/kibbo/KibboLevelBar.h"
#include "ui/multiplayer/MPSpecies.h"

REGISTER_COMPONENT(MPKibboTradeCell);

void MPKibboTradeCell::SetUp(const std::string& id) {
    // An empty id is replaced by kEmpty and the cell still counts as used, so an unchosen side
    // shows its plus sign.
    CellBase::SetUp(id.empty() ? kEmpty : id);
    SetUsed(true);
    if (this->id() != kEmpty) ShowSpecies(*this, id);
}

void MPKibboTradeCell::SetUsed(bool value) {
    CellBase::SetUsed(value);
    const bool isShown = value && !id().empty() && id() != kEmpty;
    for (const char* part : {"Portrait", "Name", "DivisionBar", "ElementType"}) ShowChild(*this, part, isShown);
    const bool isAny = id() == MPTradeData::kAnyKibbo;  // a name alone, in the middle
    for (const char* part : {"HPBar", "LevelBar"}) ShowChild(*this, part, isShown && !isAny);
    if (SceneObject* name = FindChild(*this, "Name")) {
        Transform& place = name->transform();
        // Just the height changes: 5 for any Kibbo, 31 otherwise. It is set both ways because a
        // reused cell keeps its last place.
        place.SetAnchoredPosition({place.anchoredPosition().x, isAny ? 5 : 31});
    }
    ShowChild(*this, "Plus", value && id() == kEmpty);  // there is somebody to choose
}

// A wish names a species, which has neither level nor health.
void MPKibboTradeCell::SetAdditionalKibboData(KibboVariant variant, int level, int hpMax, int hp) {
    for (const char* part : {"HPBar", "LevelBar"}) ShowChild(*this, part, level > 0);
    Transform& rarity = FindChild(*this, "DivisionBar")->transform();
    // The division bar makes room for the level bar: at level 12 it stands at x 356, at level 0 at
    // 212.
    rarity.SetAnchoredPosition({level > 0 ? 356 : 212, rarity.anchoredPosition().y});
    FindChild<KibboIconMaterialHandler>(*this, "Portrait")->SetVariant(variant);
    if (auto* bar = FindChild<KibboLevelBar>(*this, "LevelBar")) bar->SetLevel(level);
    if (auto* bar = FindChild<KibboHPBar>(*this, "HPBar")) bar->SetHPMax(static_cast<float>(hpMax), hp);
}

KibboVariant MPKibboTradeCell::Variant() const {
    return FindChild<KibboIconMaterialHandler>(*this, "Portrait")->Variant();
}
