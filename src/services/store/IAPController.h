#pragma once

#include <set>

#include "content/IAPDefs.h"
#include "engine/core/Component.h"
#include "engine/core/Event.h"
#include "platform/StoreService.h"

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
enum class eIAPLoadProductError {
    NONE,
    BILLING_NOT_SUPPORTED,
    ALREADY_LOADING,
    ALREADY_LOADED,
    GOOGLE_IAB_MANAGER,
    STORE_KIT_MANAGER
};

// Buys things at the platform's store, one at a time. A purchase stays open at the store until its contents are safe in
// the profile on the disk; one that an earlier run or a failure left open is settled as soon as its game mode runs.
class IAPController : public Component {
public:
    explicit IAPController(StoreService& store) : _store(store) {}

    Event<eIAPLoadProductError> LoadProductsFinishedEvent;
    Event<const IAPProductData&, const std::string&, const std::string&, const std::string&>
        PurchaseProductSuccessfulEvent;  // with the receipt, its signature and the transaction
    // Without a product when nobody sells what was asked for.
    Event<const IAPProductData*, const std::string&, eIAPPurchaseProductError> PurchaseProductFailedEvent;
    Event<> PurchasesRestoredSuccessEvent;
    Event<const std::string&> PurchasesRestoredFailedEvent;

    bool hasSetUp = false;
    bool billingSupported = false;
    RewardList rewardDatas;  // what the last purchase gave

    void Setup();
    // Asks which products to offer, then what they cost.
    void LoadProducts(Callback<> onDisplayedProductsUpdated = {});
    bool IsLoaded() const { return _haveProductsLoaded; }
    void PurchaseProduct(const std::string& id);
    // Looks for open purchases.
    void RestorePurchases();

    void OnUpdate() override;

private:
    void InventoryHandler(const std::vector<StorePurchase>& open, const std::vector<StoreProductDetails>& details);
    void LoadProductsComplete(eIAPLoadProductError error);
    void PurchasedHandler(const StorePurchase& purchase);
    void ConsumedHandler();

    bool IsKnown(const StorePurchase& purchase) const;
    // A promotion may be over before its product has been handed over: what it said is kept until then.
    static void RememberPromotion(const IAPProductData& product);
    static void RecallPromotion(const std::string& platformId);
    static void ForgetPromotion(const std::string& platformId);
    void SettleNextPurchase();
    void Settle();
    bool GiveContents();
    void PurchaseProductComplete(eIAPPurchaseProductError error);

    StoreService& _store;
    bool _haveProductsLoaded = false, _isRestoring = false;
    std::vector<StorePurchase> _purchasesPendingConsume;  // oldest first
    std::set<std::string> _ordersClosed;  // in this run; an inventory may be older than that
    // What is being bought or settled, if anything.
    IAPProduct _purchasingProductData;
    StorePurchase _purchase;
    bool _wasGivenBefore = false;
};
