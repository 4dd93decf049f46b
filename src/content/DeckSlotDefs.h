#pragma once

#include <string_view>

#include "content/StorageSlots.h"


// The decks of the campaign.
class DeckSlotDefs {
public:
    static constexpr std::string_view kConfigID = "SP";

    static inline DeckSlots slots;  // stays after Remove()

    static void SetUp();
    static void Remove();
};
