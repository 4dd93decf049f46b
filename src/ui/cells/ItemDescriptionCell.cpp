/*
 * Adds the description to an item's cell by extending SetUsed, which SetUp calls once the
 * description is stored.
 */
#include "ui/cells/ItemDescriptionCell.h"

#include "engine/templates/ComponentType.h"
#include "ui/Child.h"

REGISTER_COMPONENT(ItemDescriptionCell);

void ItemDescriptionCell::SetUsed(bool value) {
    ItemCell::SetUsed(value);
    ShowChild(*this, "DescriptionLabel", value);
    SetChildText(*this, "DescriptionLabel", _description);
}
