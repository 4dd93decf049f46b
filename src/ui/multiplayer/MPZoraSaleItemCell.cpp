#include "ui/multiplayer/MPZoraSaleItemCell.h"

#include "engine/templates/ComponentType.h"
#include "multiplayer/data/MPItemDefs.h"
#include "ui/AssetIcon.h"
#include "ui/Child.h"

REGISTER_COMPONENT(MPZoraSaleItemCell);

void MPZoraSaleItemCell::SetUp(const std::string& id) {
    CellBase::SetUp(id);
    SetUsed(!id.empty());
}

void MPZoraSaleItemCell::SetUsed(bool value) {
    CellBase::SetUsed(value);
    for (const char* part : {"Icon", "NameLabel", "DescriptionLabel", "CostBar"}) ShowChild(*this, part, value);
    if (!value) return;
    SetChildIcon(*this, "Icon", MPItemDefs::AssetID(id()));
    SetChildText(*this, "NameLabel", MPItemDefs::Name(id()));
    SetChildText(*this, "DescriptionLabel", MPItemDefs::Description(id()));
}

void MPZoraSaleItemCell::SetData(const MPZoraSaleData::ZoraSaleItem& item) {
    _data = item;
    SetChildText(*this, "CostBar/Label", std::to_string(item.cost));
}
