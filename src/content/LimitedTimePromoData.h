#pragma once

#include <map>

#include "content/GameMode.h"
#include "content/ProductContentData.h"

// A promotion as the server describes it. Times are seconds since 1970.
struct LimitedTimePromoData {
    std::string id;  // also of its product
    eGameMode gameMode = eGameMode::CAMPAIGN;
    std::string androidId, iosId;  // at the platforms' stores
    bool active = false;
    double startTime = 0, endTime = 0;
    int originalusdprice = 0;  // cents
    std::map<std::string, std::string> localizedTitle, localizedBody;  // by language code in lower case
    std::string backgroundUrl, storeCardUrl, hudDefaultUrl, hudPressedUrl;
    int resurfacingCooldown = 0;  // seconds until the popup may show itself again
    std::vector<ProductContentData> contents;
    std::string source;  // the description itself, to be kept

    static LimitedTimePromoData Parse(const nlohmann::ordered_json& promotion);
};
