/*
 * Carries out what the shop's widgets ask for: it buys a bundle of places, or opens the purchase
 * popup that belongs to the mode. In the campaign the change is made and shown at once, while
 * online the widgets are redrawn when the answer arrives.
 */
#include "campaign/storage/StorageShopState.h"

#include "app/App.h"
#include "app/StateController.h"
#include "campaign/storage/StorageRoom.h"
#include "campaign/storage/StorageShopUI.h"
#include "engine/templates/ComponentType.h"
#include "net/NetworkController.h"
#include "net/NetworkPlayerAPI.h"
#include "profile/PlayerDefs.h"
#include "profile/SaveDataController.h"
#include "services/store/IAPPurchasePopupState.h"
#include "services/store/MPIAPPurchasePopupState.h"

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

// In the campaign one has to be able to pay the price, but it isn't taken.
void StorageShopState::UIPurchaseHandler() {
    const bool isOnline = App::currentMode == eGameMode::MULTIPLAYER;
    // Read afresh at each press, so the decision doesn't rest on what the widgets last showed.
    if (!StorageRoom::OfPlayer().CanBuyMore()) {
        constexpr auto kSource = eAmplitudeIAPStoreOpenSource::STORAGE_SHOP;
        return isOnline ? MPIAPPurchasePopupState::Open(kSource) : IAPPurchasePopupState::Open(kSource);
    }
    if (isOnline)
        return App::net->player->PurchaseKibboSlot({shop(), [this](ePurchaseDeckError) { shop()->Refresh(); }});
    // The order matters: the profile is changed first, then saved, and Refresh reads it again to
    // redraw the shelves.
    PlayerDefs::UnlockNextKibboSlots();
    SaveDataController::Get().Save(eSaveDataType::PLAYER);
    shop()->Refresh();
}

void StorageShopState::UIBackHandler() { App::states->GoBack(); }
