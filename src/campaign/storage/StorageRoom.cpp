/*
 * Gathers the capacity, the price list and the coupons of the present mode into one value, so that
 * the shop needn't know where they come from. The value is a snapshot and has to be taken again
 * after a purchase.
 */
#include "campaign/storage/StorageRoom.h"

#include "app/App.h"
#include "content/KibboSlotsDefs.h"
#include "content/text/MPTextDefs.h"
#include "content/text/TextDefs.h"
#include "net/NetworkController.h"
#include "net/NetworkPlayerAPI.h"
#include "profile/PlayerDefs.h"
#include "profile/SaveDataController.h"

StorageRoom StorageRoom::OfPlayer() {
    const auto& save = SaveDataController::Get();
    if (App::currentMode != eGameMode::MULTIPLAYER) {
        const int capacity = save.player.maxKibboInStorage;
        return {KibboSlotsDefs::slots, capacity, PlayerDefs::CouponCount(),
                KibboSlotsDefs::slots.GetAmountOfPurchasedSlotBundles(
                    capacity, save.player.hasPlayerCompletedStorageUpgradeFTUE),
                TextDefs::COUPONS_TITLE().value_or("")};
    }
    // The online player's data must be loaded by now, as it is read without a check. Only the flag
    // for the bundle count comes from the local save.
    const NetworkPlayerAPI& online = *App::net->player;
    const int capacity = online.data->ownedKibboSlots;
    return {online.kibboSlotsData, capacity, online.data->coupons,
            online.kibboSlotsData.GetAmountOfPurchasedSlotBundles(
                capacity, save.multiplayer.hasPlayerCompletedStorageUpgradeFTUE),
            MPTextDefs::MP_COUPONS_TITLE().value_or("")};
}
