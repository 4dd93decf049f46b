#pragma once

#include <map>
#include <nlohmann/json.hpp>

#include "content/ProductContentData.h"
#include "engine/core/Range.h"

// A creature, item or avatar that a promotion features.
struct GachaPromotionContentData {
    std::string id;
    float chance = 0;
    std::optional<Range<int>> kibboLevel;
    std::optional<Range<int>> kibboHp;
    std::optional<Range<int>> kibboAttackStat;
    std::optional<Range<int>> kibboDefenceStat;
    std::optional<Range<int>> kibboSpeedStat;
    nlohmann::ordered_json kibboAttacks;  // as the server lists them
};

// Features some creatures for a time. Times are seconds since 1970.
struct GachaPromotionData {
    std::optional<std::string> id;
    float dropRate = 0;  // only for show
    double startDate = 0, endDate = 0;
    std::optional<std::string> directory;  // the address of its background picture
    std::vector<GachaPromotionContentData> kibboies;

    void Cast(const nlohmann::ordered_json& dict);
    bool HasExpired() const;
};

// One thing that the machine sells.
struct GachaProductData {
    std::optional<std::string> id;
    int cost = 0;  // coupons
    std::vector<ProductContentData> contents;
    std::optional<Range<int>> kibboLevel;

    void Cast(const nlohmann::ordered_json& dict);
    int GetGuaranteedKibboCount() const;
    int GetGuaranteedKibboCountForDivision(int division) const;
    int GetGuaranteedItemCount() const;
};

// What the gacha machine offers right now.
struct GachaData {
    static constexpr std::string_view BACKGROUND_CACHE_KEY = "GACHA_BACKGROUND";
    static constexpr std::string_view DEFAULT_BACKGROUND_IMAGE = "CustGatcha_BG_Purple";

    std::vector<int> dropRates{80, 12, 6, 2};  // as the catalogue has them
    float promotionChance = 0;
    std::optional<GachaPromotionData> promotionData;
    std::vector<GachaProductData> productDatas;

    // Nothing for a text that holds no catalogue.
    static std::optional<GachaData> LoadFromJsonStr(std::string_view jsonStr);
    void Cast(const nlohmann::ordered_json& dict);
    // One for each division that there is, by which creatures are drawn.
    std::vector<int> DivisionWeights() const;
    // Whether there is a machine, each has a price, and the weights allow to draw a creature at all.
    bool CanDraw() const;
    bool HasPromotionExpired() const { return promotionData && promotionData->HasExpired(); }
};
