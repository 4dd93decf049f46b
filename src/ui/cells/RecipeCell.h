#pragma once

#include "ui/CellBase.h"

// What can be made of up to three things. Those that the player lacks are grey.
class RecipeCell : public CellBase {
public:
    void SetUp(const std::string& id, int craftableQuantity);

private:
    void SetUpSlot(const std::string& slot, const std::string& ingredient);
};
