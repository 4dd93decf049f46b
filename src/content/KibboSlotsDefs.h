#pragma once

#include <string_view>

#include "engine/core/Event.h"

// How many creatures the campaign's storage holds and what more room costs.
class KibboSlotsDefs {
public:
    static constexpr std::string_view _kStorageZorvAssetID = "CharacterZorvStorage";
    static constexpr std::string_view _kStorageZorvNameRef = "BuildingStorage";
    static constexpr std::string_view kRequiredItemsToUnlockFreeSlots = "ItemBattery";
    static constexpr int kRequiredItemsCountToUnlockFreeSlots = 10;
    static constexpr std::string_view kQuestNodeName = "StorageZorvNode";
    static constexpr int kStartingKibboSlotsDefaultForOldPlayer = 750;
    static constexpr int kStartingKibboSlotsDefaultForNewPlayer = 750;
    static constexpr int kConcilMemeberToDefeatToUnlockKibboSlots = 2;
    static constexpr int kMultiplayerLevelToUnlockKibboSlots = 15;

    // Room is sold in bundles of some slots. These stay after Remove().
    static inline int StartingKibboSlots = 0;
    static inline int MaxKibboSlots = 0;
    static inline int IncrementSlotsCount = 0;
    static inline int CostAdditionalSlots = 0;

    // The storage's first-time hint has changed.
    static inline Event<> OnFTUEUpdate;

    static void SetuUp();
    static void Remove();

    static int MaxPurchasableSlotBundles();
    // -1 for a storage as large as at the start. The bundle that comes with the hint doesn't count as bought.
    static int GetAmountOfPurchasedSlotBundles(int currentKibboSlots, bool hasDoneFTUE);
};
