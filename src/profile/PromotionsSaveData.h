#pragma once

#include <cstdint>
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "profile/SaveDataBase.h"

// An image and where it came from. It serves only as long as the same address is asked for.
struct CachedImage {
    std::string address;
    std::vector<std::uint8_t> bytes;
};
struct ImageCacheEntry {
    CachedImage image;
};
using ImageCache = std::map<std::string, ImageCacheEntry, std::less<>>;

// What was downloaded about promotions, so that it shows at once the next time.
struct PromotionsSaveData : SaveDataBase {
    PromotionsSaveData() : SaveDataBase(1) {}

    std::optional<std::string> campaignGachaInfoJsonStr;
    std::optional<std::string> campaignGachaHeroImageURI;
    std::optional<std::vector<std::uint8_t>> campaignGachaHeroImageBytes;
    std::optional<std::string> multiplayerGachaInfoJsonStr;
    std::optional<std::string> multiplayerGachaHeroImageURI;
    std::optional<std::vector<std::uint8_t>> multiplayerGachaHeroImageBytes;
    ImageCache LTPDataCache;  // limited-time promotions
    ImageCache IAPDataCache;  // store products, by product id

    void ClearAllCacheLTP() {
        LTPDataCache.clear();
        IAPDataCache.clear();
    }
};
