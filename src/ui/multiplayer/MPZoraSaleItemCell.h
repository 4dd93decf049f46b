#pragma once

#include "content/multiplayer/MPZoraSaleData.h"
#include "ui/multiplayer/MPItemForSaleCell.h"

// An item of the sale, for coupons.
class MPZoraSaleItemCell : public MPItemForSaleCell {
public:
    void SetData(const MPZoraSaleData::ZoraSaleItem& item);
    const MPZoraSaleData::ZoraSaleItem& data() const { return _data; }

private:
    MPZoraSaleData::ZoraSaleItem _data;
};
