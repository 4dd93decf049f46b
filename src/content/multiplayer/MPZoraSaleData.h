#pragma once

#include <optional>
#include <string>
#include <vector>

// What Zora sells during the event.
struct MPZoraSaleData {
    struct ZoraSaleItem {
        std::string id;
        std::string item_id;
        int cost = 0;
    };
    struct ItemPart {
        int numItems = 0;
        std::string itemAssetID;
    };
    // A part of the pack that is sold for money.
    struct ZoraSalePackContent {
        std::string id;
        int sortOrder = 0;
        int numCoupons = 0;
        int numCoins = 0;
        std::optional<ItemPart> itemData;
        std::string kibboId;
        std::string avatarId;
    };

    std::vector<ZoraSaleItem> items;
    std::vector<ZoraSalePackContent> pack_content;
};
