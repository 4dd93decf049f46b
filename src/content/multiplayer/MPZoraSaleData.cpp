/*
 * Reads a sale and its host from the server's data. The sale lets its base class read first and
 * then picks its own keys; each part of the pack is sorted by its kind into the field that fits.
 */
#include "content/multiplayer/MPZoraSaleData.h"

void MPZoraSaleQuennaData::SetFromDict(const Wire::Value& dict, bool clearKibboies, bool clearItems) {
    ReadInto(*this, dict, clearKibboies, clearItems);
    // Set after the reading, so the name from the NPC texts is the one that stays.
    username = NPCDefs::Name("NPCZoraSaleQuenna").value_or("");
}

void MPZoraSaleData::SetFromDict(const Wire::Value& dict) {
    MPLTEEventData::SetFromDict(dict);
    // Keys that aren't sent leave their fields as they were, so a partial update keeps the rest.
    for (const auto& [key, value] : dict.items()) {
        if (key == "items") Wire::Take(value, items);
        if (key == "pack_id") Wire::Take(value, pack_id);
        if (key == "pack_cost") Wire::Take(value, pack_cost);
        if (key == "battles") Wire::Take(value, battles);
        if (key != "pack_data") continue;
        // The pack is rebuilt as a whole; without this its parts would double with each update.
        pack_content.clear();
        for (const Wire::Value& part : value) pack_content.emplace_back().Take(part);
    }
}

void MPZoraSaleData::ZoraSalePackContent::Take(const Wire::Value& part) {
    int quantity = 0;
    std::vector<std::string> ids;
    if (part.contains("reward")) Wire::Take(part["reward"], id);
    if (part.contains("sortorder")) Wire::Take(part["sortorder"], sortOrder);
    if (part.contains("quantity")) Wire::Take(part["quantity"], quantity);
    if (part.contains("parameters") && part["parameters"].contains("ids")) Wire::Take(part["parameters"]["ids"], ids);
    const std::string first = ids.empty() ? "" : ids.front();
    // The kind decides what the quantity and the first id mean: "COUPON" with 50 sets `numCoupons`
    // to 50 on a new part, and "KIBBO" uses just the id. An unlisted kind keeps only `id` and
    // `sortOrder`.
    if (id == "COUPON") numCoupons += quantity;
    else if (id == "COIN") numCoins += quantity;
    else if (id == "ITEM") itemData = {quantity, first};
    else if (id == "KIBBO") kibboId = first;
    else if (id == "AVATAR") avatarId = first;
}
