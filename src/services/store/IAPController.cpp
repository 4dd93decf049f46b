/*
 * Takes a purchase from the store's answer to its contents and then closes it at the store.
 * Purchases come in through PurchasedHandler or, if left open, through the inventory and a queue
 * that OnUpdate works off. Both ways meet in Settle, with the product in _purchasingProductData
 * and the order in _purchase; while the product is set, no other purchase starts. The campaign
 * gives the contents itself, multiplayer has them validated over the network. Consume comes after
 * that, and PurchaseProductComplete frees the slot and tells the listeners.
 */
#include "services/store/IAPController.h"

#include "app/App.h"
#include "app/StateController.h"
#include "content/LimitedTimePromoData.h"
#include "content/RewardsDefs.h"
#include "content/StoryDefs.h"
#include "engine/core/EnumName.h"
#include "net/NetworkController.h"
#include "net/NetworkGeneralAPI.h"
#include "net/NetworkPromotionAPI.h"
#include "profile/PlayerDefs.h"
#include "profile/SaveDataController.h"
#include "services/store/PromotionController.h"

// Product "a" with order "7" gives "a/7". The same key is used for ordersGiven in the profile and
// for _ordersClosed.
static std::string OrderOf(const StorePurchase& purchase) { return purchase.productId + "/" + purchase.orderId; }

void IAPController::Setup() {
    hasSetUp = true;
    billingSupported = false;
    _store.handlers = {
        .connected =
            [this](bool isSupported) {
                billingSupported = isSupported;
                if (isSupported) LoadProducts();
            },
        .inventoryReceived = [this](const auto& open, const auto& details) { InventoryHandler(open, details); },
        .inventoryFailed = [this](const auto&) { LoadProductsComplete(eIAPLoadProductError::GOOGLE_IAB_MANAGER); },
        .purchased = [this](const StorePurchase& purchase) { PurchasedHandler(purchase); },
        .purchaseFailed =
            [this](const auto&, int responseCode) {
                PurchaseProductComplete(responseCode == StoreService::kCancelled
                                            ? eIAPPurchaseProductError::CANCELLED
                                            : eIAPPurchaseProductError::GOOGLE_IAB_MANAGER);
            },
        .consumed = [this](const auto&) { ConsumedHandler(); },
        // The player has got everything; the store is told again after the next load.
        .consumeFailed = [this](const auto&) { PurchaseProductComplete(eIAPPurchaseProductError::NONE); },
    };
    // The handlers are set before this, so that no answer to the connection can be missed.
    _store.Connect(IAPDefs::ANDROID_PUBLIC_KEY);
}

void IAPController::OnUpdate() {
    _store.Update();
    // Tried on every update, because the mode, the story's progress and a running battle decide
    // what can be settled, and they change without notice to this class.
    SettleNextPurchase();
}

// ---- Products

void IAPController::LoadProducts(Callback<> onDisplayedProductsUpdated) {
    _haveProductsLoaded = false;
    if (!billingSupported) return LoadProductsComplete(eIAPLoadProductError::BILLING_NOT_SUPPORTED);
    App::net->general->UpdateDisplayedProducts([this, onDisplayedProductsUpdated](bool isKnown) {
        if (!isKnown) return LoadProductsComplete(eIAPLoadProductError::GOOGLE_IAB_MANAGER);
        _store.QueryInventory(IAPDefs::GetPlatformIDs());
        _haveProductsLoaded = true;  // one may buy before the prices have come
        onDisplayedProductsUpdated();
    });
}

void IAPController::InventoryHandler(const std::vector<StorePurchase>& open,
                                     const std::vector<StoreProductDetails>& details) {
    for (const StoreProductDetails& detail : details) {
        const IAPProduct product = IAPDefs::GetProductForPlatformId(detail.productId);
        if (!product) continue;
        product->priceWithSymbol = detail.price;
        product->currencyCode = detail.currencyCode;
        // The store counts in millionths: 4990000 becomes 4.99.
        product->price = static_cast<float>(detail.priceMicros) / 1'000'000.0f;
        IAPDefs::_prices[detail.productId] = detail.price;
    }
    LoadProductsComplete(eIAPLoadProductError::NONE);
    for (const StorePurchase& purchase : open) {
        // Unpaid purchases are left for a later inventory. Without the second test, each load
        // would queue the same open purchase again.
        if (purchase.state != StorePurchase::kPurchased || IsKnown(purchase)) continue;
        // Has to come before settling: CanSettle holds back a campaign product without contents.
        RecallPromotion(purchase.productId);
        _purchasesPendingConsume.push_back(purchase);
    }
}

bool IAPController::IsKnown(const StorePurchase& purchase) const {
    // Compared by product alone, since _purchase is still empty while the store's answer to a new
    // purchase is awaited.
    const bool isUnderWay = _purchasingProductData && _purchasingProductData->GetPlatformId() == purchase.productId;
    return isUnderWay || _ordersClosed.contains(OrderOf(purchase)) ||
           std::ranges::find(_purchasesPendingConsume, purchase.token, &StorePurchase::token) !=
               _purchasesPendingConsume.end();
}

void IAPController::LoadProductsComplete(eIAPLoadProductError error) {
    _haveProductsLoaded = error == eIAPLoadProductError::NONE;
    LoadProductsFinishedEvent(error);
    // A plain load ends here. After RestorePurchases one of the two events below follows as well;
    // success means that the inventory came, not that it held a purchase or that one has been
    // settled.
    if (!std::exchange(_isRestoring, false)) return;
    if (_haveProductsLoaded) PurchasesRestoredSuccessEvent();
    else PurchasesRestoredFailedEvent(std::string(NameOf(error)));
}

void IAPController::RestorePurchases() {
    _isRestoring = true;
    LoadProducts();
}

// ---- Buying

void IAPController::PurchaseProduct(const std::string& id) {
    const IAPProduct product = IAPDefs::GetProduct(id);
    // The empty order tells listeners that no payment is known for this attempt.
    const auto fail = [&](eIAPPurchaseProductError error) { PurchaseProductFailedEvent(product.get(), "", error); };
    if (!product) return fail(eIAPPurchaseProductError::UNKNOWN);
    if (!billingSupported) return fail(eIAPPurchaseProductError::ANDROID_BILLING_NOT_SUPPORTED);
    if (!_haveProductsLoaded) {
        // The load is for the next attempt. This one fails and isn't taken up again when the
        // products arrive.
        LoadProducts();
        return fail(eIAPPurchaseProductError::LOADING_FAILED);
    }
    if (_purchasingProductData) return fail(eIAPPurchaseProductError::ALREADY_PURCHASING);
    // Set before the store is asked, because PurchasedHandler recognises the answer by it.
    _purchasingProductData = product;
    RememberPromotion(*product);
    _store.Purchase(product->GetPlatformId());
}

void IAPController::RememberPromotion(const IAPProductData& product) {
    for (const auto* promotion : {&App::net->promotion->SPlimitedTimePromoData, &App::net->promotion->MPlimitedTimePromoData}) {
        if (!*promotion || (*promotion)->id != product.id) continue;
        // Filed under the platform's id, the one by which the store will name the purchase,
        // perhaps in a later run.
        SaveDataController::Get().player.promotionsPaid.insert_or_assign(product.GetPlatformId(), (*promotion)->source);
        SaveDataController::Get().Save(eSaveDataType::PLAYER);
    }
}

void IAPController::RecallPromotion(const std::string& platformId) {
    const auto& known = SaveDataController::Get().player.promotionsPaid;
    const auto said = known.find(platformId);
    const IAPProduct product = IAPDefs::GetProductForPlatformId(platformId);
    // Contents that are there already are kept; only an empty product is filled from the saved
    // promotion.
    if (said == known.end() || !product || !product->contents.empty()) return;
    if (const auto* text = std::get_if<std::string>(&said->second))
        product->FromLTPData(LimitedTimePromoData::Parse(Json::Parse(*text)));
}

void IAPController::ForgetPromotion(const std::string& platformId) {
    if (SaveDataController::Get().player.promotionsPaid.erase(platformId) > 0)
        SaveDataController::Get().Save(eSaveDataType::PLAYER);
}

void IAPController::PurchasedHandler(const StorePurchase& purchase) {
    if (!_purchasingProductData || _purchasingProductData->GetPlatformId() != purchase.productId) {
        // Not the purchase that is awaited, so it queues for SettleNextPurchase if it is paid.
        if (purchase.state == StorePurchase::kPurchased) _purchasesPendingConsume.push_back(purchase);
        return;
    }
    // A payment that isn't through yet gives nothing. The store reports it again when it is.
    if (purchase.state != StorePurchase::kPurchased) return PurchaseProductComplete(eIAPPurchaseProductError::UNKNOWN);
    _purchase = purchase;
    Settle();
}

// ---- Giving what was paid for, and closing the purchase at the store

static bool CanSettle(const StorePurchase& purchase) {
    const IAPProduct product = IAPDefs::GetProductForPlatformId(purchase.productId);
    // A purchase for the other mode waits in the queue until that mode runs.
    if (!product || product->mode == eGameMode::NONE || product->mode != App::currentMode) return false;
    // The contents of a promotion's product come with the promotion.
    return product->mode == eGameMode::MULTIPLAYER ||
           (!product->contents.empty() && PlayerDefs::GetStorySeen(StoryDefs::kIDGarageIntro) &&
            !App::states->Get("BattleState")->IsActive());
}

void IAPController::SettleNextPurchase() {
    if (_purchasingProductData) return;
    // The oldest that can be settled now, not simply the oldest: with a campaign and then a
    // multiplayer purchase waiting, multiplayer takes the second and leaves the first.
    const auto next = std::ranges::find_if(_purchasesPendingConsume, CanSettle);
    if (next == _purchasesPendingConsume.end()) return;
    // Copied before the erase, which makes the iterator invalid.
    _purchase = *next;
    _purchasesPendingConsume.erase(next);
    _purchasingProductData = IAPDefs::GetProductForPlatformId(_purchase.productId);
    Settle();
}

void IAPController::Settle() {
    if (_purchasingProductData->mode == eGameMode::CAMPAIGN) {
        // GiveContents is false when the save failed. The player has the contents in memory and is
        // told of success, but the store isn't: the next inventory brings the purchase back for
        // another try.
        if (GiveContents()) _store.Consume(_purchase.productId);
        else PurchaseProductComplete(eIAPPurchaseProductError::NONE);
        return;
    }
    App::net->general->ValidateIAPPurchase(_purchase, [this](RewardList rewards, eValidateIAPPurchaseError error) {
        // An order that was applied earlier counts as well, otherwise a purchase whose consumption
        // failed could never be closed.
        const bool isApplied = error == eValidateIAPPurchaseError::NONE ||
                               error == eValidateIAPPurchaseError::IAP_TRANSACTION_ALREADY_APPLIED;
        if (!isApplied) return PurchaseProductComplete(eIAPPurchaseProductError::UNKNOWN);
        rewardDatas = std::move(rewards);
        App::promotionController->SetPromotionPurchased(_purchasingProductData->id);
        _store.Consume(_purchase.productId);
    });
}

// The profile remembers the order together with its contents, so that neither is ever saved without the other. False
// if the disk doesn't take them: then the purchase stays open.
bool IAPController::GiveContents() {
    auto& given = SaveDataController::Get().player.ordersGiven;
    // An order can come back after a failed save or consumption. Its entry here keeps the contents
    // from being given twice.
    _wasGivenBefore = std::ranges::find(given, OrderOf(_purchase)) != given.end();
    if (!_wasGivenBefore) {
        rewardDatas = RewardsDefs::Bundled(
            RewardsDefs::GetProductRewardDatas(eRewardSource::PURCHASE, _purchasingProductData->contents, nullptr));
        for (const auto& reward : rewardDatas) PlayerDefs::GiveReward(*reward, true, eCampaignLocationType::DEFAULT);
        App::promotionController->SetPromotionPurchased(_purchasingProductData->id);
        given.push_back(OrderOf(_purchase));
    }
    // Saved even if nothing was given this time, since an earlier save of the same order may have
    // failed.
    return SaveDataController::Get().SaveToDisk(eSaveDataType::PLAYER);
}

void IAPController::ConsumedHandler() {
    // Noted first, so that an inventory asked for before the consumption can't queue the order
    // again. The profile's own entry has then done its work and is removed.
    _ordersClosed.insert(OrderOf(_purchase));
    std::erase(SaveDataController::Get().player.ordersGiven, OrderOf(_purchase));
    SaveDataController::Get().Save(eSaveDataType::PLAYER);
    ForgetPromotion(_purchase.productId);
    PurchaseProductComplete(eIAPPurchaseProductError::NONE);
}

void IAPController::PurchaseProductComplete(eIAPPurchaseProductError error) {
    // Both are emptied before any event goes out, so a listener that starts another purchase finds
    // the slot free.
    const IAPProduct product = std::exchange(_purchasingProductData, nullptr);
    const StorePurchase purchase = std::exchange(_purchase, {});
    // Other failures keep the saved promotion, because a payment may still come through and need
    // its contents.
    if (product && error == eIAPPurchaseProductError::CANCELLED) ForgetPromotion(product->GetPlatformId());
    if (std::exchange(_wasGivenBefore, false)) return;  // its buyer was told in time
    if (product && error == eIAPPurchaseProductError::NONE) {
        PurchaseProductSuccessfulEvent(*product, purchase.data, purchase.signature, "");
    } else {
        PurchaseProductFailedEvent(product.get(), purchase.orderId, error);
    }
}
