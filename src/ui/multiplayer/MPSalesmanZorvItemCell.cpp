/*
 * Shows an item's price in coins, coupons or both whenever the cell is put to use. The price is
 * looked up by the cell's ID, so that must be set first.
 */
#include "ui/multiplayer/MPSalesmanZorvItemCell.h"

#include "content/multiplayer/MPItemDefs.h"
#include "engine/templates/ComponentType.h"
#include "ui/Child.h"

REGISTER_COMPONENT(MPSalesmanZorvItemCell);

void MPSalesmanZorvItemCell::Describe(ComponentType& type) {
    MPItemForSaleCell::Describe(type);
    type.Field("secondCostOffset", &MPSalesmanZorvItemCell::_offsetFromRightOfSecondCostLabel);
}

void MPSalesmanZorvItemCell::SetUsed(bool value) {
    MPItemForSaleCell::SetUsed(value);
    if (!value) return;
    const int coins = MPItemDefs::Cost(id());
    PlaceCost("CostBar/Coins", coins, 0);
    // Coupons move aside only when coins take the first place. With 100 coins and 5 coupons they
    // stand at the offset, -120 by default; with no coins they stand at 0.
    PlaceCost("CostBar/Coupons", MPItemDefs::MPPremiumCost(id()), coins > 0 ? _offsetFromRightOfSecondCostLabel : 0);
}

void MPSalesmanZorvItemCell::PlaceCost(const char* part, int cost, float x) {
    ShowChild(*this, part, cost > 0);
    Transform& place = FindChild(*this, part)->transform();
    place.SetAnchoredPosition({x, place.anchoredPosition().y});
    SetChildText(*this, part + std::string("/Label"), std::to_string(cost));
}
