#pragma once

#include "ui/CellBase.h"

// An item for sale online, for coins, coupons or either.
class MPSalesmanZorvItemCell : public CellBase {
public:
    static void Describe(ComponentType& type);

    void SetUp(const std::string& id);
    void SetUsed(bool value) override;

private:
    void PlaceCost(const char* part, int cost, float x);

    float _offsetFromRightOfSecondCostLabel = -120;
};
