/*
 * Keeps a copy of the sale item it is given and writes its cost on the cell.
 */
#include "ui/multiplayer/MPZoraSaleItemCell.h"

#include "engine/templates/ComponentType.h"
#include "ui/Child.h"

REGISTER_COMPONENT(MPZoraSaleItemCell);

void MPZoraSaleItemCell::SetData(const MPZoraSaleData::ZoraSaleItem& item) {
    _data = item;
    SetChildText(*this, "CostBar/Label", std::to_string(item.cost));
}
