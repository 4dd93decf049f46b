#pragma once

#include <map>
#include <memory>

#include "content/IAPProductData.h"

using IAPProduct = std::shared_ptr<IAPProductData>;  // shared: all see what the store and the server say of it

// The products for real money: those of the tables of both modes, then those of limited-time promotions.
class IAPDefs {
public:
    // The key with which the platform's store signs. Configuration of a build for a real store.
    static constexpr const char* ANDROID_PUBLIC_KEY = "";
    static constexpr std::string_view kLtpPrefix = ".ltp.";
    static constexpr const char* kStarterPack = "IAPSPStarterPack";

    static inline std::map<std::string, std::string> _prices;  // as the store words them, by its ids
    static inline std::vector<IAPProduct> _ltpProducts;

    static void SetUp();

    static int GetCount() { return static_cast<int>(_products.size() + _ltpProducts.size()); }
    static IAPProduct GetProduct(int index);
    static IAPProduct GetProduct(std::string_view id);
    // An unknown id of a limited-time product makes one: its promotion may not have arrived yet.
    static IAPProduct GetProductForPlatformId(std::string_view platformId);
    static std::string RemoveSpecialCharacters(std::string_view text);
    static std::vector<std::string> GetPlatformIDs();
    static const std::vector<IAPProduct>& tableProducts() { return _products; }
    static std::vector<IAPProduct> GetAllDisplayedProductsOfType(IAPType type, eGameMode mode);
    // By how many percent a coupon is cheaper than in the other product, rounded up.
    static int GetCouponCountDifferenceBetweenProducts(const IAPProductData* productData,
                                                       const IAPProductData* productBaseData);

private:
    static inline std::vector<IAPProduct> _products;
};
