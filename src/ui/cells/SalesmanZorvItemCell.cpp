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
    if (!value) return;
    SetChildIcon(*this, "Icon", ItemDefs::AssetID(id()));
    SetChildText(*this, "NameLabel", ItemDefs::Name(id()));
    SetChildText(*this, "DescriptionLabel", ItemDefs::Description(id()));
    SetChildText(*this, "CostBar/Label", std::to_string(ItemDefs::Cost(id())));
}
