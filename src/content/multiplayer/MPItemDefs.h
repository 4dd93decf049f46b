#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "content/ItemCounts.h"

// The items of the online worlds.
class MPItemDefs {
public:
    static constexpr std::string_view kCoinAssetID = "ItemCoinMP";
    static constexpr std::string_view kCouponAssetID = "ItemCouponMP";
    static constexpr int kMaxIndividualItemCountInBag = 10;

    static void SetUp();
    static void Remove();

    static std::string AssetID(std::string_view id);
    static std::optional<std::string> Name(std::string_view id);
    static std::optional<std::string> Description(std::string_view id);
    static int Cost(std::string_view id);           // in coins
    static int MPPremiumCost(std::string_view id);  // in coupons
    // The most that the bag holds of it; 0: any number.
    static int GetBagLimit(std::string_view id);
    static int ItemsIndividualCount(const ItemCounts& items, std::string_view id);
};
