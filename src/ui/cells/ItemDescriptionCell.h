#pragma once

#include "ui/cells/ItemCell.h"

// An item of the bag that also says what it is for.
class ItemDescriptionCell : public ItemCell {
public:
    void SetUsed(bool value) override;
};
