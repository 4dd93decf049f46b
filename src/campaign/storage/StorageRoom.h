#pragma once

#include <string>

#include "content/StorageSlots.h"

// How many Kibbos the storage holds in the present mode, and what more room costs there.
struct StorageRoom {
    KibboSlots slots;
    int capacity;
    int coupons;             // the player's
    int bought;              // bundles; -1 before the first
    std::string couponWord;

    static StorageRoom OfPlayer();
    bool CanBuyMore() const { return coupons >= slots.costOfSlotBundle && capacity < slots.maxKibboSlots; }
};
