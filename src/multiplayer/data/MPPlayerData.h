#pragma once

#include "multiplayer/data/MPOpponentData.h"

// The player who is signed in, as the server last told it.
struct MPPlayerData : MPUserData {
    int coins = 0, coupons = 0, permits = 0;
    std::vector<std::vector<std::string>> decks;  // the Kibbos' net ids
    int activeDeckIndex = 0;

    // In the deck's order; null for a Kibbo that isn't known.
    MPKibboList GetDeckKibboDatas(int deckIndex) const;
    bool IsKibboInParty(const MPOpponentKibboData& kibbo) const;
};
