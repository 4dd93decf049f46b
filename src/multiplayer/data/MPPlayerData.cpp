/*
 * Looks up the player's decks, which hold only net ids, and matches them with Kibbos. A deck index
 * out of range gives an empty deck or false.
 */
#include "multiplayer/data/MPPlayerData.h"

MPKibboList MPPlayerData::GetDeckKibboDatas(int deckIndex) const {
    MPKibboList deck;
    if (deckIndex < 0 || deckIndex >= static_cast<int>(decks.size())) return deck;
    for (const std::string& netId : decks[static_cast<std::size_t>(deckIndex)]) {
        const auto found = std::ranges::find(kibboies, netId, [](const auto& kibbo) { return kibbo->netId; });
        // Null keeps the place, so positions match the deck: three ids give three entries.
        deck.push_back(found == kibboies.end() ? nullptr : *found);
    }
    return deck;
}

bool MPPlayerData::IsKibboInParty(const MPOpponentKibboData& kibbo) const {
    if (activeDeckIndex < 0 || activeDeckIndex >= static_cast<int>(decks.size())) return false;
    const auto& party = decks[static_cast<std::size_t>(activeDeckIndex)];
    return std::ranges::find(party, kibbo.netId) != party.end();
}
