#pragma once

#include "app/App.h"
#include "engine/core/Event.h"

// One product of the store, for real money.
struct IAPProductData {
    eGameMode mode = eGameMode::NONE;
    std::string id;  // in the game's tables
    std::string androidId;  // at the platform's store
    double originalUSDPrice = 0;  // cents
    std::string currencyCode;

    const std::string& GetPlatformId() const { return androidId; }
};

enum class eIAPPurchaseProductError {
    NONE,
    UNKNOWN,
    ANDROID_BILLING_NOT_SUPPORTED,
    LOADING_FAILED,
    ALREADY_PURCHASING,
    CANCELLED,
    GOOGLE_IAB_MANAGER,
    STORE_KIT_MANAGER,
};
enum class eIAPLoadProductError { NONE, BILLING_NOT_SUPPORTED, ALREADY_LOADING, ALREADY_LOADED, GOOGLE_IAB_MANAGER, STORE_KIT_MANAGER };

// Buys things at the platform's store. This device has none, which every load of the products reports.
class IAPController : public Component {
public:
    Event<eIAPLoadProductError> LoadProductsFinishedEvent;
    Event<const IAPProductData&, const std::string&, const std::string&, const std::string&>
        PurchaseProductSuccessfulEvent;  // with the receipt, its signature and the transaction
    Event<const IAPProductData*, const std::string&, eIAPPurchaseProductError> PurchaseProductFailedEvent;

    bool hasSetUp = false;

    void Setup() { hasSetUp = true; }
    void LoadProducts(std::function<void()> onDisplayedProductsUpdated = {}) {
        LoadProductsFinishedEvent(eIAPLoadProductError::BILLING_NOT_SUPPORTED);
    }
    bool IsLoaded() const { return false; }
};
