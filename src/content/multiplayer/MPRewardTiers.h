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

// A reward of some places of a raid, as the server tells it. The bonus is for a boss who was beaten.
struct RaidRewardLine {
    struct Parameters {
        std::vector<std::string> ids;
        int level = 0;  // of a Kibbo
        WIRE_FIELDS(ids, level)
    };
    std::string raid_event_id;
    int reward_bracket_start = 0, reward_bracket_end = 0;
    std::string base_type, bonus_type;
    int base_quantity = 0, bonus_quantity = 0;
    Parameters base_parameters, bonus_parameters;
    WIRE_FIELDS(raid_event_id, reward_bracket_start, reward_bracket_end, base_type, base_quantity, base_parameters,
                bonus_type, bonus_quantity, bonus_parameters)
};

// What the places from `bracketMin` to `bracketMax` of a raid win.
struct RaidRewardTier {
    struct Rewards {
        int numCoupons = 0;
        int numCoins = 0;
        int numItems = 0;
        std::string kibboId;
    };
    int bracketMin = 0, bracketMax = 0;
    Rewards baseRewards, bonusRewards;

    // The lines of a place add up. Only the first raid counts.
    static std::vector<RaidRewardTier> Parse(const Wire::Value& lines);
};
