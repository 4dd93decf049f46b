#pragma once

#include "content/Wire.h"

// How many decks there are, and what one more costs.
struct DeckSlots {
    std::string id = "MP";
    int startingDeckSlots = 3, maxDeckSlots = 5;
    int costOfSlotBundle = 5;  // coupons

    template <class Self, class Visit>
    static void Fields(Self& self, Visit&& visit) {
        visit("config_id", self.id);
        visit("starting_deck_slots", self.startingDeckSlots);
        visit("max_deck_slots", self.maxDeckSlots);
        visit("cost_additional_slot", self.costOfSlotBundle);
    }
};

// How many Kibbos the storage holds, and what more room costs. It is sold in bundles of some slots.
struct KibboSlots {
    std::string id = "MP";
    int startingKibboSlots = 350, maxKibboSlots = 750;
    int costOfSlotBundle = 5;  // coupons
    int numberKibboPerSlotBundle = 100;

    template <class Self, class Visit>
    static void Fields(Self& self, Visit&& visit) {
        visit("config_id", self.id);
        visit("starting_kibbo_slots", self.startingKibboSlots);
        visit("max_kibbo_slots", self.maxKibboSlots);
        visit("cost_additional_slot", self.costOfSlotBundle);
        visit("increment_slot_count", self.numberKibboPerSlotBundle);
    }
    int MaxPurchasableSlotBundles() const {
        return Bundles(maxKibboSlots - startingKibboSlots - numberKibboPerSlotBundle);
    }
    // -1 as long as there are no more than at the start. One bundle comes with the hints, unbought.
    int GetAmountOfPurchasedSlotBundles(int currentKibboSlots, bool hasDoneFTUE) const {
        if (currentKibboSlots == startingKibboSlots) return -1;
        return Bundles(currentKibboSlots - startingKibboSlots - (hasDoneFTUE ? numberKibboPerSlotBundle : 0));
    }

private:
    int Bundles(int slots) const { return numberKibboPerSlotBundle == 0 ? 0 : slots / numberKibboPerSlotBundle; }
};
