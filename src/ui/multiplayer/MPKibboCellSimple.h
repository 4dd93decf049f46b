#pragma once

#include "content/RewardData.h"
#include "ui/lists/CellBase.h"

// A species, or any, to choose in a trade.
class MPKibboCellSimple : public CellBase {
public:
    void SetUp(const std::string& id, const std::optional<std::string>& overrideID = {});
    KibboVariant Variant() const;
    void SetVariant(KibboVariant variant);
};
