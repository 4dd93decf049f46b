/*
 * Turns the JSON of a promotion into plain fields. Parse() starts from the defaults and fills them
 * in one by one, with helpers for times, texts by language and the goods inside. Something that
 * isn't an object yields the defaults alone.
 */
#include "content/LimitedTimePromoData.h"

#include "content/Wire.h"

namespace {

double ReadTime(const Json::Value& promotion, const char* key) {
    std::string text;
    Json::Read(promotion, key, text);
    // A time that can't be read becomes 0.
    return Wire::ReadTime(text).value_or(0);
}

// The texts lie by field first and by language second: from {"title": {"en": "Sale"}} the key
// "title" gives {"en": "Sale"}. If either layer is absent or no object, the map is empty.
std::map<std::string, std::string> ReadTexts(const Json::Value& promotion, const char* key) {
    std::map<std::string, std::string> texts;
    // contains() comes first because [] on a constant value must not be asked for a key that isn't
    // there.
    if (!promotion.contains("localizations") || !promotion["localizations"].is_object()) return texts;
    const Json::Value& all = promotion["localizations"];
    if (!all.contains(key) || !all[key].is_object()) return texts;
    for (const auto& [language, text] : all[key].items()) Json::Read(text, texts[language]);
    return texts;
}

// Of creatures and avatars there is one; of the ids offered, the first counts.
ProductContentData ReadContent(const Json::Value& entry) {
    ProductContentData content = ProductContentData::Read(entry);
    if (content.rewardType == eRewardType::KIBBO || content.rewardType == eRewardType::AVATAR) content.quantity = 1;
    // Only longer lists are cut: resize(1) on an empty one would add an empty id.
    if (content.parameters && content.parameters->ids && content.parameters->ids->size() > 1)
        content.parameters->ids->resize(1);
    return content;
}

}  // namespace

LimitedTimePromoData LimitedTimePromoData::Parse(const nlohmann::ordered_json& promotion) {
    LimitedTimePromoData data;
    if (!promotion.is_object()) return data;
    // Taken from the whole input, so it also keeps entries that have no field here.
    data.source = promotion.dump();
    std::string mode;
    Json::Read(promotion, "game_mode", mode);
    // Any other mode, or none, leaves the campaign.
    if (mode == "MP") data.gameMode = eGameMode::MULTIPLAYER;
    Json::Read(promotion, "iap_id", data.id);
    Json::Read(promotion, "android_id", data.androidId);
    Json::Read(promotion, "ios_id", data.iosId);
    Json::Read(promotion, "active", data.active);
    data.startTime = ReadTime(promotion, "start_time");
    data.endTime = ReadTime(promotion, "end_time");
    Json::Read(promotion, "originalusdprice", data.originalusdprice);
    data.localizedTitle = ReadTexts(promotion, "title");
    data.localizedBody = ReadTexts(promotion, "body");
    Json::Read(promotion, "background", data.backgroundUrl);
    Json::Read(promotion, "store_card", data.storeCardUrl);
    Json::Read(promotion, "hud_default", data.hudDefaultUrl);
    Json::Read(promotion, "hud_pressed", data.hudPressedUrl);
    Json::Read(promotion, "resurfacing_cooldown", data.resurfacingCooldown);
    if (promotion.contains("contents") && promotion["contents"].is_array()) {
        for (const Json::Value& entry : promotion["contents"]) data.contents.push_back(ReadContent(entry));
        // Each entry has been trimmed on its own before the list is judged as a whole.
        data.contents = ProductContentData::Sensible(std::move(data.contents));
    }
    return data;
}
