/*
 * Shows an item for sale with its cost and how many of it the player holds. SetUp sets the id, by
 * which SetUsed then fills the parts. ShowHeld can also be called alone to draw the count again.
 */
#include "ui/cells/SalesmanZorvItemCell.h"

#include "content/ItemDefs.h"
#include "engine/templates/ComponentType.h"
#include "ui/AssetIcon.h"
#include "ui/Child.h"

REGISTER_COMPONENT(SalesmanZorvItemCell);

void SalesmanZorvItemCell::SetUp(const std::string& id) {
    CellBase::SetUp(id);
    SetUsed(!id.empty());
}

void SalesmanZorvItemCell::SetUsed(bool value) {
    CellBase::SetUsed(value);
    for (const char* part : {"Icon", "NameLabel", "DescriptionLabel", "CostBar"}) ShowChild(*this, part, value);
    // Stands before the early return so that an emptied cell hides its held bar too: an empty id
    // counts as 0 held.
    ShowHeld();
    if (!value) return;
    SetChildIcon(*this, "Icon", ItemDefs::AssetID(id()));
    SetChildText(*this, "NameLabel", ItemDefs::Name(id()));
    SetChildText(*this, "DescriptionLabel", ItemDefs::Description(id()));
    SetChildText(*this, "CostBar/Label", std::to_string(ItemDefs::Cost(id())));
}

void SalesmanZorvItemCell::ShowHeld() {
    const int held = id().empty() ? 0 : ItemDefs::ItemsIndividualCount(id(), eCampaignLocationType::NONE);
    ShowChild(*this, "HeldBar", held > 0);
    SetChildText(*this, "HeldBar/Label", std::to_string(held));
}
