#pragma once

#include <string_view>

#include "content/StorageSlots.h"
#include "engine/core/Event.h"

// How many creatures the campaign's storage holds and what more room costs.
class KibboSlotsDefs {
public:
    static constexpr std::string_view _kStorageZorvAssetID = "CharacterZorvStorage";
    static constexpr std::string_view _kStorageZorvNameRef = "BuildingStorage";
    static constexpr int kMultiplayerLevelToUnlockKibboSlots = 15;

    // What somebody online brings for more room.
    static constexpr std::string_view kRequiredItemsToUnlockFreeSlots = "ItemBattery";
    static constexpr int kRequiredItemsCountToUnlockFreeSlots = 10;

    static inline KibboSlots slots;  // stays after Remove()

    // The storage's first-time hint has changed.
    static inline Event<> OnFTUEUpdate;

    static void SetUp();
    static void Remove();
};
