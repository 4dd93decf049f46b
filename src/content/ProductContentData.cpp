/*
 * Turns JSON descriptions of product contents into records and trims lists of them. Read handles
 * one entry and accepts two spellings for several keys, and ReadList applies it to an array,
 * giving an empty list for anything else. Sensible is a separate step that the caller must ask
 * for.
 */
#include "content/ProductContentData.h"

#include "content/Json.h"

ProductContentData ProductContentData::Read(const nlohmann::ordered_json& content) {
    ProductContentData data;
    Json::Read(content, "amount", data.quantity);
    // Read after "amount" into the same field, so this key wins when both are given.
    Json::Read(content, "quantity", data.quantity);
    Json::Read(content, "type", data.rewardType);
    Json::Read(content, "reward", data.rewardType);
    if (content.is_object() && content.contains("parameters") && content["parameters"].is_object()) {
        const auto& from = content["parameters"];
        auto& parameters = data.parameters.emplace();
        Json::Read(from, "ids", parameters.ids);
        Json::Read(from, "division", parameters.divisionGuarantee);
        Json::Read(from, "division_guarantee", parameters.divisionGuarantee);
        Json::Read(from, "level", parameters.level);
        Json::Read(from, "type", parameters.itemType);
    }
    return data;
}

std::vector<ProductContentData> ProductContentData::ReadList(const nlohmann::ordered_json& contents) {
    std::vector<ProductContentData> list;
    if (!contents.is_array()) return list;
    for (const auto& content : contents) list.push_back(Read(content));
    return list;
}

std::vector<ProductContentData> ProductContentData::Sensible(std::vector<ProductContentData> contents) {
    int room = kMostPieces;
    // Things use up their quantity, money one piece whatever its amount. From 100, 60 items, 500
    // coins and 60 avatars become 60, 500 and 39, and later entries are dropped.
    std::erase_if(contents, [&room](ProductContentData& content) {
        const eRewardType type = content.rewardType;
        const bool isMoney = type == eRewardType::COIN || type == eRewardType::COUPON;
        const bool isThing = type == eRewardType::ITEM || type == eRewardType::KIBBO || type == eRewardType::AVATAR;
        if (content.quantity <= 0 || room == 0 || !(isMoney || isThing)) return true;
        if (isThing) content.quantity = std::min(room, content.quantity);
        room -= isThing ? content.quantity : 1;
        return false;
    });
    return contents;
}
