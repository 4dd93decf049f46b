#pragma once

#include "content/multiplayer/MPChallengeData.h"
#include "content/multiplayer/MPOpponentData.h"
#include "content/multiplayer/MPRewardData.h"
#include "engine/core/Event.h"

// A party or its stand-by: the net ids of up to five Kibbos.
struct MPDeckData {
    int deck_id = 0;
    std::vector<std::string> owned_kibbo_ids;
    WIRE_FIELDS(deck_id, owned_kibbo_ids)
};

// What would become of the party without some of its Kibbos.
enum class ePartyWithout { FINE, EMPTY, FAINTED };

// The player who is signed in, as the server last told it. Only the server changes any of it.
struct MPPlayerData : MPUserData {
    static constexpr int kKibboSlots = 750;

    // Raised when a read or a reward has changed the number.
    Event<int> CoinsChangedEvent, CouponsChangedEvent, PermitsChangedEvent;
    Event<> KibboiesRewardedEvent;  // once for all that came together
    Event<> AvatarAddedEvent;

    int coins = 0, coupons = 0, permits = 0;  // of a player who is shown, set by SetCoins and its like
    std::vector<std::string> tags;
    int xp = 0;
    int xpLower = 0, xpUpper = 0;  // the level's bounds
    int ownedDeckSlots = 0;
    int ownedKibboSlots = kKibboSlots;
    std::vector<std::vector<std::string>> decks;  // the Kibbos' net ids
    int activeDeckIndex = 0;                      // the party
    std::vector<std::string> kibbodexSeen, kibbodexCaught;
    std::vector<std::string> ownedAvatars;
    bool challengeComplete = false;  // one can be claimed
    std::vector<MPChallengeData> challenges;
    double shinyPotionEnd = 0;  // seconds since 1970
    std::vector<int> ownedDimensionIndices;

    MPPlayerData() { type = eMPOpponentType::PLAYER; }
    MPPlayerData(const MPPlayerData&) = delete;

    const std::string& playerId() const { return netId; }
    void SetCoins(int value);
    void SetCoupons(int value);
    void SetPermits(int value);

    // Takes what the server tells of the player: parts that it leaves out stay. There are at least `deckSlots` decks.
    void SetFromDict(const Wire::Value& dict, bool clearKibboies, bool clearItems, bool clearAvatars, int deckSlots);
    using MPUserData::SetFromDict;
    // The text that the server answers: who one is, and the parts asked for ("tags", "avatars", "currency", "kibboies",
    // "attacks", "decks", "kibbodex", "items", "challenge_reward", "kibbo_slots", "shiny_potion").
    std::string Give(const std::vector<std::string>& include) const;
    // All decks; one that isn't listed is empty.
    void SetDecks(const std::vector<MPDeckData>& told);
    void SetOwnedDimensions(const std::vector<bool>& owned);
    void AddAvatar(const std::string& id);
    bool IsAvatarOwned(std::string_view id) const { return std::ranges::find(ownedAvatars, id) != ownedAvatars.end(); }

    // Books rewards that the server has given: their new totals, not their sums.
    void ApplyRewardDatas(const RewardList& rewards);
    // Answers with the new Kibbo's net id.
    std::optional<std::string> ApplyKibboRewardData(const Wire::Value& ownedKibbo, bool addToDeck);

    std::shared_ptr<MPOpponentKibboData> GetPartyKibboData(int index) const override;
    MPKibboList GetAllPartyKibboDatas() const override { return GetDeckKibboDatas(activeDeckIndex); }
    // In the deck's order; null for a Kibbo that isn't known.
    MPKibboList GetDeckKibboDatas(int deckIndex) const;
    MPKibboList GetActiveDeck() const { return GetDeckKibboDatas(activeDeckIndex); }
    MPKibboList GetPartyHurtKibboDatas() const;
    int GetDeckCount(int deckIndex) const;
    int GetActiveDeckCount() const { return GetDeckCount(activeDeckIndex); }
    int GetDeckAliveCount(int deckIndex) const;
    bool IsKibboInParty(const MPOpponentKibboData& kibbo) const;
    ePartyWithout GetPartyWithout(const std::vector<std::string>& netIds) const;
    // Kibbos that can evolve and have a companion of their kind to combine with.
    int GetCombinableKibboCount() const;

private:
    bool ApplyRewardData(RewardData& reward);
};
