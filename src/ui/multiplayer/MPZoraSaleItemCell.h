#pragma once

#include "multiplayer/data/MPZoraSaleData.h"
#include "ui/CellBase.h"

// An item that Zora sells for coins.
class MPZoraSaleItemCell : public CellBase {
public:
    void SetUp(const std::string& id);
    void SetUsed(bool value) override;
    void SetData(const MPZoraSaleData::ZoraSaleItem& item);
    const MPZoraSaleData::ZoraSaleItem& data() const { return _data; }

private:
    MPZoraSaleData::ZoraSaleItem _data;
};
