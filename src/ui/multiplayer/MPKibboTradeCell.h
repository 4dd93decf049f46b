#pragma once

#include "content/RewardData.h"
#include "ui/lists/CellBase.h"

// What is given or wanted in a trade that is being put together. Empty, it can still be pressed.
class MPKibboTradeCell : public CellBase {
public:
    void SetUp(const std::string& id);
    void SetUsed(bool value) override;
    void SetAdditionalKibboData(KibboVariant variant, int level, int hpMax, int hp);
    KibboVariant Variant() const;

private:
    static constexpr const char* kEmpty = "empty";
};
