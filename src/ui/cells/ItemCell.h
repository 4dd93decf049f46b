#pragma once

#include "ui/lists/CellBase.h"

// An item of the bag, with how many of it the player has.
class ItemCell : public CellBase {
public:
    // Without a name the cell is empty. A grey cell can't be used here.
    void SetUp(const std::string& id, const std::optional<std::string>& name,
               const std::optional<std::string>& description, const std::string& assetId, int holdingValue,
               bool greyOutCell);
    void SetUsed(bool value) override;

protected:
    std::optional<std::string> _name, _description;

private:
    std::string _assetId;
    int _holdingValue = 0;
};
