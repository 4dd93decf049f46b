#pragma once

#include "ui/multiplayer/MPItemForSaleCell.h"

// An item for sale online, for coins, coupons or either.
class MPSalesmanZorvItemCell : public MPItemForSaleCell {
public:
    static void Describe(ComponentType& type);

    void SetUsed(bool value) override;

private:
    void PlaceCost(const char* part, int cost, float x);

    float _offsetFromRightOfSecondCostLabel = -120;
};
