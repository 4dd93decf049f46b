#pragma once

#include "content/Wire.h"

// What the places from `bracketMin` to `bracketMax` of an arena season win.
struct ArenaRewardTier {
    struct Item {
        int numItems = 0;
        std::string itemAssetID;
        int sortOrder = 0;
    };
    struct Rewards {
        int numCoupons = 0;
        int numCoins = 0;
        std::vector<Item> itemData;
        std::string kibboId;
    };
    int bracketMin = 0, bracketMax = 0;
    Rewards rewards;

    // The server tells one line for each reward; those of a place add up. Nothing, if they belong to several tables.
    static std::vector<ArenaRewardTier> Parse(const Wire::Value& lines);
};

// The same for a raid.
struct RaidRewardTier {
    struct Rewards {
        int numCoupons = 0;
        int numCoins = 0;
        int numItems = 0;
        std::string kibboId;
    };
    int bracketMin = 0, bracketMax = 0;
    Rewards baseRewards, bonusRewards;
};
