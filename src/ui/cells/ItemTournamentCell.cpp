/*
 * Fills a row with an item's name, description, icon and cost. SetUp hands the id to the base
 * first, since SetUsed reads it back through id(). An empty id hides the parts and looks nothing
 * up.
 */
#include "ui/cells/ItemTournamentCell.h"

#include "content/ItemDefs.h"
#include "engine/templates/ComponentType.h"
#include "ui/AssetIcon.h"
#include "ui/Child.h"

REGISTER_COMPONENT(ItemTournamentCell);

void ItemTournamentCell::SetUp(const std::string& id, int cost) {
    CellBase::SetUp(id);
    SetChildText(*this, "Cost/Label", std::to_string(cost));
    SetUsed(!id.empty());
}

void ItemTournamentCell::SetUsed(bool value) {
    CellBase::SetUsed(value);
    for (const char* part : {"NameLabel", "DescriptionLabel", "Cost", "Icon"}) ShowChild(*this, part, value);
    if (!value) return;
    SetChildText(*this, "NameLabel", ItemDefs::Name(id()));
    SetChildText(*this, "DescriptionLabel", ItemDefs::Description(id()));
    SetChildIcon(*this, "Icon", ItemDefs::AssetID(id()));
}
