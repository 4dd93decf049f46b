/*
 * Shows an item's icon, name and description, looked up by the cell's id, or hides them when the
 * id is empty. The id has to be stored first, since SetUsed reads it back through id().
 */
#include "ui/multiplayer/MPItemForSaleCell.h"

#include "content/multiplayer/MPItemDefs.h"
#include "ui/AssetIcon.h"
#include "ui/Child.h"

void MPItemForSaleCell::SetUp(const std::string& id) {
    CellBase::SetUp(id);
    SetUsed(!id.empty());
}

void MPItemForSaleCell::SetUsed(bool value) {
    CellBase::SetUsed(value);
    for (const char* part : {"Icon", "NameLabel", "DescriptionLabel", "CostBar"}) ShowChild(*this, part, value);
    if (!value) return;
    SetChildIcon(*this, "Icon", MPItemDefs::AssetID(id()));
    SetChildText(*this, "NameLabel", MPItemDefs::Name(id()));
    SetChildText(*this, "DescriptionLabel", MPItemDefs::Description(id()));
}
