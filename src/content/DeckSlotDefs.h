#pragma once

#include <string>
#include <string_view>

// How many decks a player can have, and the price of one more.
struct MPDeckSlotData {
    std::string id = "MP";
    int startingDeckSlots = 3;
    int maxDeckSlots = 5;
    int costOfSlotBundle = 5;
};

// The decks of the campaign.
class DeckSlotDefs {
public:
    static constexpr std::string_view kConfigID = "SP";

    static inline MPDeckSlotData dataConfigs;  // stays after Remove()

    static void SetUp();
    static void Remove();
};
