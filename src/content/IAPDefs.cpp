/*
 * Keeps the products sold for real money and finds them by index, by table id or by platform id.
 * SetUp fills one list from the tables of both packs; promotions sit in a second list, which grows
 * here when an unknown limited-time id is asked for. An index runs through the first list and then
 * the second, so a new SetUp can shift the promotions' indices.
 */
#include "content/IAPDefs.h"

#include <cmath>

#include "content/DefinitionTable.h"
#include "content/Json.h"

void IAPDefs::SetUp() {
    _products.clear();
    for (const auto& [pack, mode] : {std::pair(DefinitionTable::kCampaign, eGameMode::CAMPAIGN),
                                     std::pair(DefinitionTable::kMultiplayer, eGameMode::MULTIPLAYER)}) {
        const Json::Value table = Json::Parse(DefinitionTable::Source("IAPInfo", pack).value_or(""));
        for (const Json::Value& entry : table) {
            _products.push_back(std::make_shared<IAPProductData>(IAPProductData::Read(entry, mode)));
        }
    }
}

IAPProduct IAPDefs::GetProduct(int index) {
    if (index < 0 || index >= GetCount()) return nullptr;
    const auto place = static_cast<std::size_t>(index);
    // With 5 table products and 2 promotions, index 6 becomes place 6 - 5 = 1, the second
    // promotion.
    return place < _products.size() ? _products[place] : _ltpProducts[place - _products.size()];
}

static IAPProduct Find(const std::vector<IAPProduct>& products, std::string IAPProductData::*field,
                       std::string_view value) {
    const auto found =
        std::ranges::find_if(products, [&](const IAPProduct& product) { return (*product).*field == value; });
    return found == products.end() ? nullptr : *found;
}

IAPProduct IAPDefs::GetProduct(std::string_view id) {
    // A promotion hides a table product with the same id.
    const IAPProduct promoted = Find(_ltpProducts, &IAPProductData::id, id);
    return promoted ? promoted : Find(_products, &IAPProductData::id, id);
}

IAPProduct IAPDefs::GetProductForPlatformId(std::string_view platformId) {
    const std::string id = RemoveSpecialCharacters(platformId);
    for (const auto* products : {&_products, &_ltpProducts}) {
        if (const IAPProduct found = Find(*products, &IAPProductData::androidId, id)) return found;
    }
    // The prefix may stand anywhere in the id. RemoveSpecialCharacters keeps dots, so it survives
    // the cleaning.
    if (id.find(kLtpPrefix) == std::string::npos) return nullptr;
    // The new product stays in the list, so the next call with this id finds the same object.
    // Until FromLTPData fills it, its mode is NONE and its price 0.
    const auto& product = _ltpProducts.emplace_back(std::make_shared<IAPProductData>());
    product->androidId = id;
    product->isLTP = true;
    return product;
}

std::string IAPDefs::RemoveSpecialCharacters(std::string_view text) {
    std::string kept;
    std::ranges::copy_if(text, std::back_inserter(kept), [](char c) {
        return (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z') || (c >= '0' && c <= '9') || c == '.' || c == '_';
    });
    return kept;
}

std::vector<std::string> IAPDefs::GetPlatformIDs() {
    std::vector<std::string> ids;
    for (int index = 0; index < GetCount(); ++index) ids.push_back(GetProduct(index)->GetPlatformId());
    return ids;
}

std::vector<IAPProduct> IAPDefs::GetAllDisplayedProductsOfType(IAPType type, eGameMode mode) {
    std::vector<IAPProduct> displayed;
    std::ranges::copy_if(_products, std::back_inserter(displayed), [&](const IAPProduct& product) {
        return product->isDisplayed && product->iapType == type && product->mode == mode;
    });
    return displayed;
}

int IAPDefs::GetCouponCountDifferenceBetweenProducts(const IAPProductData* productData,
                                                     const IAPProductData* productBaseData) {
    if (!productData || !productBaseData) return 0;
    const auto priceOfOne = [](const IAPProductData& product) {
        const auto coupons = static_cast<float>(product.GetContentOfRewardTypeCount(eRewardType::COUPON));
        // 0 stands for "can't be compared": the product has no coupons, or its price is still 0.
        return coupons > 0 ? static_cast<float>(product.price) / coupons : 0;
    };
    const float price = priceOfOne(*productData), basePrice = priceOfOne(*productBaseData);
    if (price == 0 || basePrice == 0) return 0;
    // A price of 2 for 3 coupons against 1 for 1 gives 33.3, so 34. A dearer product gives a
    // negative number: 4 for 3 coupons gives -33.
    return static_cast<int>(std::ceil((1 - price / basePrice) * 100));
}
