#pragma once

#include "content/Currency.h"
#include "content/multiplayer/MPOpponentData.h"

// What the server keeps of a player, but for the Kibbos, which have records of their own.
struct PlayerRecord {
    std::string username, avatarId;
    int xp = 0;  // all there ever was
    int streak = 0;
    int coins = 0, coupons = 0, permits = 0;
    MPItemCounts items;
    std::vector<std::vector<std::string>> decks;  // the Kibbos' ids
    int activeDeck = 0;
    int kibboSlots = 0;
    std::vector<std::string> avatars, tags;
    std::vector<std::string> seenSpecies, caughtSpecies;
    std::vector<int> dimensions;           // owned
    double shinyPotionEnd = 0;

    template <class Self, class Visit>
    static void Fields(Self& self, Visit&& visit) {
        visit("username", self.username);
        visit("avatar", self.avatarId);
        visit("xp", self.xp);
        visit("streak", self.streak);
        visit("coins", self.coins);
        visit("coupons", self.coupons);
        visit("permits", self.permits);
        visit("items", self.items);
        visit("decks", self.decks);
        visit("active_deck", self.activeDeck);
        visit("kibbo_slots", self.kibboSlots);
        visit("avatars", self.avatars);
        visit("tags", self.tags);
        visit("seen", self.seenSpecies);
        visit("caught", self.caughtSpecies);
        visit("dimensions", self.dimensions);
        visit("shiny_potion_end", self.shinyPotionEnd);
    }

    // The level follows from the experience: it takes 50 L (L - 1) to reach level L, up to 100.
    static constexpr int kMostLevels = 100;
    static int XpOfLevel(int level) { return 50 * level * (level - 1); }
    int Level() const;

    MPPersonData Person() const { return {username, avatarId, Level(), streak}; }

    int& PurseOf(eCurrencyType currency) {
        return currency == eCurrencyType::COIN ? coins : currency == eCurrencyType::COUPON ? coupons : permits;
    }

    // The ids of the Kibbos who walk and fight with the player.
    const std::vector<std::string>& ActiveDeck() const { return decks.at(static_cast<std::size_t>(activeDeck)); }
    std::vector<std::string>& ActiveDeck() { return decks.at(static_cast<std::size_t>(activeDeck)); }
};
