#pragma once

#include "ui/lists/CellBase.h"

// What can be made of up to three things. Those that the player lacks are grey.
class RecipeCell : public CellBase {
public:
    virtual void SetUp(const std::string& id, int craftableQuantity);

protected:
    void ShowResult(int number, const std::optional<std::string>& name, const std::optional<std::string>& description,
                    const std::string& assetId, int craftableQuantity);
    // An empty slot for no asset.
    void ShowSlot(const std::string& slot, const std::string& assetId, bool isHeld);
};
