#include "content/LimitedTimePromoData.h"

#include <chrono>
#include <cstdio>

#include "content/Json.h"

namespace {

// "2026-01-31T12:00:00", with "Z", "+02:00" or nothing behind it, which also means UTC.
double ReadTime(const Json::Value& promotion, const char* key) {
    std::string text;
    Json::Read(promotion, key, text);
    int year = 0, month = 1, day = 1, hour = 0, minute = 0, second = 0, end = 0;
    if (std::sscanf(text.c_str(), "%4d-%2d-%2d%*1[T ]%2d:%2d:%2d%n", &year, &month, &day, &hour, &minute, &second,
                    &end) < 3) {
        return 0;
    }
    int offsetHours = 0, offsetMinutes = 0;
    const std::size_t sign = end > 0 ? text.find_first_of("+-", static_cast<std::size_t>(end)) : std::string::npos;
    if (sign != std::string::npos) std::sscanf(text.c_str() + sign + 1, "%2d:%2d", &offsetHours, &offsetMinutes);
    const int offset = (offsetHours * 60 + offsetMinutes) * (sign != std::string::npos && text[sign] == '-' ? -60 : 60);
    const std::chrono::sys_days date(std::chrono::year_month_day(std::chrono::year(year),
                                                                 std::chrono::month(static_cast<unsigned>(month)),
                                                                 std::chrono::day(static_cast<unsigned>(day))));
    return static_cast<double>(date.time_since_epoch().count()) * 86400 + hour * 3600 + minute * 60 + second - offset;
}

std::map<std::string, std::string> ReadTexts(const Json::Value& promotion, const char* key) {
    std::map<std::string, std::string> texts;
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
    if (content.parameters && content.parameters->ids && content.parameters->ids->size() > 1)
        content.parameters->ids->resize(1);
    return content;
}

}  // namespace

LimitedTimePromoData LimitedTimePromoData::Parse(const nlohmann::ordered_json& promotion) {
    LimitedTimePromoData data;
    if (!promotion.is_object()) return data;
    std::string mode;
    Json::Read(promotion, "game_mode", mode);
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
    }
    return data;
}
