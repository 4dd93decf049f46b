#pragma once

#include "ui/cells/RecipeCell.h"

// What can be crafted online, of the signed-in player's things.
class MPRecipeCell : public RecipeCell {
public:
    void SetUp(const std::string& id, int craftableQuantity) override;
};
