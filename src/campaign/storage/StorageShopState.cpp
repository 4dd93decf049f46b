#include "campaign/storage/StorageShopState.h"

#include "app/App.h"
#include "app/StateController.h"
#include "campaign/storage/StorageShopUI.h"
#include "content/KibboSlotsDefs.h"
#include "engine/templates/ComponentType.h"
#include "profile/PlayerDefs.h"
#include "profile/SaveDataController.h"
#include "services/store/IAPPurchasePopupState.h"

REGISTER_COMPONENT(StorageShopState);

void StorageShopState::OnCreate() {
    PlainState::OnCreate();
    _uiResourcePath = "UI/Campaign/StorageShop/StorageShop";
}

StorageShopUI* StorageShopState::shop() const { return static_cast<StorageShopUI*>(ui()); }

void StorageShopState::AddEvents() {
    Listen(shop()->PurchaseEvent, &StorageShopState::UIPurchaseHandler);
    Listen(shop()->BackEvent, &StorageShopState::UIBackHandler);
}

// One has to be able to pay the price, but it isn't taken.
void StorageShopState::UIPurchaseHandler() {
    auto& saveData = SaveDataController::Get();
    const bool isFull = saveData.player.maxKibboInStorage >= KibboSlotsDefs::slots.maxKibboSlots;
    if (isFull || PlayerDefs::CouponCount() < KibboSlotsDefs::slots.costOfSlotBundle) {
        return IAPPurchasePopupState::Open(eAmplitudeIAPStoreOpenSource::STORAGE_SHOP);
    }
    PlayerDefs::UnlockNextKibboSlots();
    saveData.Save(eSaveDataType::PLAYER);
    shop()->Refresh();
}

void StorageShopState::UIBackHandler() { App::states->GoBack(); }
