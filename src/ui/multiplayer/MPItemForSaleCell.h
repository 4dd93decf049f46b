#pragma once

#include "ui/lists/CellBase.h"

// An item for sale online. What it costs is up to the shop.
class MPItemForSaleCell : public CellBase {
public:
    void SetUp(const std::string& id);
    void SetUsed(bool value) override;
};
