/*
 * Reads from JSON what the gacha machine offers: weights, products and a promotion.
 * LoadFromJsonStr parses the text and passes it to GachaData::Cast, which hands the parts to the
 * Cast of the promotion and of each product. CanDraw then judges whether the weights, ids and
 * prices that came out of this are usable.
 */
#include "content/GachaData.h"

#include <algorithm>

#include "content/Json.h"
#include "content/KibboDefs.h"
#include "content/Surroundings.h"

namespace {

GachaPromotionContentData ReadFeatured(const Json::Value& dict) {
    GachaPromotionContentData featured;
    for (const char* key : {"item_id", "kibbo_id", "player_avatar_id"}) Json::Read(dict, key, featured.id);
    Json::Read(dict, "chance", featured.chance);
    Json::Read(dict, "level", featured.kibboLevel);
    Json::Read(dict, "hp", featured.kibboHp);
    Json::Read(dict, "attack", featured.kibboAttackStat);
    Json::Read(dict, "defence", featured.kibboDefenceStat);
    Json::Read(dict, "speed", featured.kibboSpeedStat);
    // value() throws on anything but an object, hence the test. Without the key the attacks are
    // null.
    if (dict.is_object()) featured.kibboAttacks = dict.value("owned_attacks", Json::Value());
    return featured;
}

// Adds up quantities, not entries: two matching contents of 3 and 1 count as 4. Without a division
// all of them match; contents without parameters count as division 0.
int CountOf(eRewardType type, const std::vector<ProductContentData>& contents, std::optional<int> division = {}) {
    int count = 0;
    for (const ProductContentData& content : contents) {
        const int guarantee = content.parameters ? content.parameters->divisionGuarantee : 0;
        if (content.rewardType == type && (!division || guarantee == *division)) count += content.quantity;
    }
    return count;
}

}  // namespace

void GachaPromotionData::Cast(const Json::Value& dict) {
    Json::Read(dict, "gacha_promo_id", id);
    Json::Read(dict, "drop_chance", dropRate);
    std::vector<double> period;
    Json::Read(dict, "period", period);
    // A shorter period leaves the dates alone. In a new promotion they are 0, which HasExpired
    // takes for over at any server time from 0 on.
    if (period.size() >= 2) {
        startDate = period[0];
        endDate = period[1];
    }
    Json::Read(dict, "image_url", directory);
    // Without a list the present creatures stay; with one they are replaced, not added to.
    if (!dict.is_object() || !dict.contains("gacha_promo_content")) return;
    kibboies.clear();
    for (const auto& featured : dict["gacha_promo_content"]) kibboies.push_back(ReadFeatured(featured));
}

// The end itself already counts as expired.
bool GachaPromotionData::HasExpired() const { return endDate <= Surroundings::Get().ServerTime(); }

void GachaProductData::Cast(const Json::Value& dict) {
    Json::Read(dict, "gacha_id", id);
    Json::Read(dict, "cost", cost);
    Json::Read(dict, "level", kibboLevel);
    if (dict.is_object() && dict.contains("gacha_content")) {
        contents = ProductContentData::Sensible(ProductContentData::ReadList(dict["gacha_content"]));
    }
}

int GachaProductData::GetGuaranteedKibboCount() const { return CountOf(eRewardType::KIBBO, contents); }
int GachaProductData::GetGuaranteedKibboCountForDivision(int division) const {
    return CountOf(eRewardType::KIBBO, contents, division);
}
int GachaProductData::GetGuaranteedItemCount() const { return CountOf(eRewardType::ITEM, contents); }

std::optional<GachaData> GachaData::LoadFromJsonStr(std::string_view jsonStr) {
    const auto dict = Json::Parse(jsonStr);
    if (!dict.is_object()) return {};
    GachaData data;
    data.Cast(dict);
    return data;
}

void GachaData::Cast(const Json::Value& dict) {
    if (!dict.is_object()) return;
    Json::Read(dict, "drop_rates", dropRates);
    Json::Read(dict, "gacha_promo_chance", promotionChance);
    if (dict.contains("gacha_promo") && dict["gacha_promo"].is_object()) {
        // Starts from a fresh promotion, so nothing of an earlier one lingers. Where the catalogue
        // has none, an earlier one stays.
        promotionData.emplace().Cast(dict["gacha_promo"]);
    }
    if (!dict.contains("gacha")) return;
    productDatas.clear();
    for (const auto& product : dict["gacha"]) productDatas.emplace_back().Cast(product);
}

std::vector<int> GachaData::DivisionWeights() const {
    std::vector<int> weights = dropRates;
    // Divisions without a rate get weight 0, and rates beyond the last division are cut off.
    weights.resize(KibboDefs::kDivisionExotic);
    return weights;
}

bool GachaData::CanDraw() const {
    const auto isWeight = [](int weight) { return weight >= 0 && weight <= 1'000'000; };
    const auto isPositive = [](int weight) { return weight > 0; };
    const auto isSold = [](const GachaProductData& product) { return product.id && product.cost >= 0; };
    // A positive weight is sought among DivisionWeights and not dropRates, because one beyond the
    // last division could never be drawn. A single weight outside 0 to 1000000, or a single
    // product without an id or with a negative cost, rules out the whole machine; a cost of 0 is
    // fine. all_of holds for an empty list, so that is tested separately.
    return std::ranges::all_of(dropRates, isWeight) && std::ranges::any_of(DivisionWeights(), isPositive) &&
           !productDatas.empty() && std::ranges::all_of(productDatas, isSold);
}
