#pragma once

#include "content/GameMode.h"
#include "content/ProductContentData.h"

struct LimitedTimePromoData;

enum class IAPType { NONE, COUPON, PACK };

// One product of the store, for real money.
struct IAPProductData {
    eGameMode mode = eGameMode::NONE;
    std::string id;  // in the game's tables
    IAPType iapType = IAPType::NONE;
    bool featured = false, isDisplayed = false, onSale = false;  // the server may change these
    std::string assetId;
    double originalUSDPrice = 0;  // cents
    std::vector<ProductContentData> contents;
    std::string compareToId;
    std::string iosId, androidId;  // at the platforms' stores
    bool isLocalized = false;      // there is a picture for each language
    std::string directory;         // where its pictures are; "" for the game's own
    bool isLTP = false;            // of a limited-time promotion

    // What the starter pack's offer says.
    bool promoActive = false;
    int promoPackSaving = 0;  // percent

    // What the platform's store says.
    std::string priceWithSymbol = "-";
    std::string currencyCode;
    double price = 0;

    static IAPProductData Read(const nlohmann::ordered_json& entry, eGameMode mode);
    void FromLTPData(const LimitedTimePromoData& promotion);

    const std::string& GetPlatformId() const { return androidId; }
    std::string GetProductMode() const { return mode == eGameMode::CAMPAIGN ? "SP" : "MP"; }
    int GetContentOfRewardTypeCount(eRewardType type) const;
    std::optional<std::string> GetRewardItemID(eRewardType type) const;
};
