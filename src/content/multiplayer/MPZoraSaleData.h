#pragma once

#include <optional>
#include <string>
#include <vector>

#include "content/NPCDefs.h"
#include "content/multiplayer/MPLTEEventData.h"
#include "content/multiplayer/MPOpponentData.h"

// The sale's host, who fights whoever bought something.
struct MPZoraSaleQuennaData : MPOpponentData {
    MPZoraSaleQuennaData() = default;
    explicit MPZoraSaleQuennaData(const Wire::Value& dict) { MPZoraSaleQuennaData::SetFromDict(dict, true, true); }

    template <class Self, class Visit>
    static void Fields(Self& self, Visit&& visit) {
        MPOpponentData::Fields(self, visit);
        visit("character_id", self.assetId);
    }
    void SetFromDict(const Wire::Value& dict, bool clearKibboies, bool clearItems) override;
};

// A sale that Zora holds, and what she sells.
struct MPZoraSaleData : MPLTEEventData {
    struct ZoraSaleItem {
        std::string id;
        std::string item_id;
        int cost = 0;  // coupons
        WIRE_FIELDS(id, item_id, cost)
    };
    struct ItemPart {
        int numItems = 0;
        std::string itemAssetID;
    };
    // A part of the pack.
    struct ZoraSalePackContent {
        std::string id;
        int sortOrder = 0;
        int numCoupons = 0;
        int numCoins = 0;
        std::optional<ItemPart> itemData;
        std::string kibboId;
        std::string avatarId;

        void Take(const Wire::Value& part);
    };

    std::vector<ZoraSaleItem> items;
    std::vector<ZoraSalePackContent> pack_content;
    std::string pack_id;
    int pack_cost = 0;  // coupons; 0: the player has it
    int battles = 0;    // against the host, that the player has paid for

    void SetFromDict(const Wire::Value& dict) override;

    std::string GetBuildUpAlertIconName() const override { return "Icon_ZoraSale_BuildUp"; }
    std::string GetActiveAlertIconName() const override { return "Icon_ZoraSale_Active"; }
    std::string GetCleanupIconName() const override { return "Icon_ZoraSale_Cleanup"; }
};
