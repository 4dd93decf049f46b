#include "ui/multiplayer/MPSalesmanZorvItemCell.h"

#include "engine/templates/ComponentType.h"
#include "multiplayer/data/MPItemDefs.h"
#include "ui/AssetIcon.h"
#include "ui/Child.h"

REGISTER_COMPONENT(MPSalesmanZorvItemCell);

void MPSalesmanZorvItemCell::Describe(ComponentType& type) {
    CellBase::Describe(type);
    type.Field("secondCostOffset", &MPSalesmanZorvItemCell::_offsetFromRightOfSecondCostLabel);
}

void MPSalesmanZorvItemCell::SetUp(const std::string& id) {
    CellBase::SetUp(id);
    SetUsed(!id.empty());
}

void MPSalesmanZorvItemCell::SetUsed(bool value) {
    CellBase::SetUsed(value);
    for (const char* part : {"Icon", "NameLabel", "DescriptionLabel", "CostBar"}) ShowChild(*this, part, value);
    if (!value) return;
    SetChildIcon(*this, "Icon", MPItemDefs::AssetID(id()));
    SetChildText(*this, "NameLabel", MPItemDefs::Name(id()));
    SetChildText(*this, "DescriptionLabel", MPItemDefs::Description(id()));
    const int coins = MPItemDefs::Cost(id());
    PlaceCost("CostBar/Coins", coins, 0);
    PlaceCost("CostBar/Coupons", MPItemDefs::MPPremiumCost(id()), coins > 0 ? _offsetFromRightOfSecondCostLabel : 0);
}

void MPSalesmanZorvItemCell::PlaceCost(const char* part, int cost, float x) {
    ShowChild(*this, part, cost > 0);
    Transform& place = FindChild(*this, part)->transform();
    place.SetAnchoredPosition({x, place.anchoredPosition().y});
    SetChildText(*this, part + std::string("/Label"), std::to_string(cost));
}
