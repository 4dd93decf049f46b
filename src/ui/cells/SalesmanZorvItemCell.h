#pragma once

#include "ui/lists/CellBase.h"

// An item for sale.
class SalesmanZorvItemCell : public CellBase {
public:
    void SetUp(const std::string& id);
    void SetUsed(bool value) override;
    void ShowHeld();  // how many the player has of it
};
