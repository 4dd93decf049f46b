/*
 * Fills a product's record, either anew from an entry of a table or over an existing one from a
 * promotion, and looks through its contents by reward type. FromLTPData changes the object in
 * place, so whoever shares the pointer sees the new values.
 */
#include "content/IAPProductData.h"

#include "content/IAPDefs.h"
#include "content/Json.h"
#include "content/LimitedTimePromoData.h"

IAPProductData IAPProductData::Read(const nlohmann::ordered_json& entry, eGameMode mode) {
    IAPProductData product;
    product.mode = mode;
    Json::Read(entry, "iap_id", product.id);
    Json::Read(entry, "type", product.iapType);
    Json::Read(entry, "featured", product.featured);
    Json::Read(entry, "isdisplayed", product.isDisplayed);
    Json::Read(entry, "onsale", product.onSale);
    Json::Read(entry, "asset_id", product.assetId);
    Json::Read(entry, "originalusdprice", product.originalUSDPrice);
    Json::Read(entry, "comparetoid", product.compareToId);
    Json::Read(entry, "ios_id", product.iosId);
    Json::Read(entry, "android_id", product.androidId);
    Json::Read(entry, "localized", product.isLocalized);
    Json::Read(entry, "imageurl", product.directory);
    Json::Read(entry, "promo_active", product.promoActive);
    Json::Read(entry, "promo_saving", product.promoPackSaving);
    // The entry is const, and there operator[] needs a key that exists. Without "content" the list
    // stays empty.
    if (entry.is_object() && entry.contains("content"))
        product.contents = ProductContentData::ReadList(entry["content"]);
    return product;
}

void IAPProductData::FromLTPData(const LimitedTimePromoData& promotion) {
    id = promotion.id;
    androidId = promotion.androidId;
    iosId = promotion.iosId;
    promoActive = promotion.active;
    originalUSDPrice = promotion.originalusdprice;
    mode = promotion.gameMode;
    // This must follow the assignment of androidId, which is the key of the prices. If the store
    // hasn't named a price yet, the old text stays, "-" for a new product.
    if (const auto known = IAPDefs::_prices.find(androidId); known != IAPDefs::_prices.end())
        priceWithSymbol = known->second;
    contents = promotion.contents;
    isLTP = true;
}

int IAPProductData::GetContentOfRewardTypeCount(eRewardType type) const {
    // Contents of the same type add up: 10 coupons and 5 coupons count as 15.
    int count = 0;
    for (const ProductContentData& content : contents) count += content.rewardType == type ? content.quantity : 0;
    return count;
}

std::optional<std::string> IAPProductData::GetRewardItemID(eRewardType type) const {
    // The first content of the type decides; later ones are ignored.
    const auto content = std::ranges::find(contents, type, &ProductContentData::rewardType);
    return content == contents.end() ? std::nullopt : content->FirstId();
}
