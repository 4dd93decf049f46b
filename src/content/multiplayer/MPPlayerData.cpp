/*
 * Keeps the signed-in player's state in step with what the server tells, and writes that state out
 * again as text. SetFromDict reads into Details, which puts plain fields straight into the player
 * and holds back those that need checks or raise events. Rewards come in through ApplyRewardDatas
 * and use the same currency setters, so listeners hear of a change either way. The deck queries at
 * the end look up the net ids in `decks` afresh at each call, so they follow any change to the
 * decks.
 */
#include "content/multiplayer/MPPlayerData.h"

#include <set>

#include "content/WireText.h"
#include "content/multiplayer/MPKibboDefs.h"

namespace {

// The parts of a player's details that only their owner is told.
struct Details {
    // A reference, so tags, xp and the other fields visited through it land in the player during
    // the read itself, before later steps can throw.
    MPPlayerData& player;
    // Empty means left out, which a plain 0 couldn't say; SetFromDict then leaves the old number
    // alone.
    std::optional<int> coins, coupons, permits;
    std::optional<std::vector<MPDeckData>> decks;
    Wire::Value owned_avatars, kibbodex, play_shiny_potion = Wire::Value::array();

    template <class Self, class Visit>
    static void Fields(Self& self, Visit&& visit) {
        visit("tags", self.player.tags);
        visit("coins", self.coins);
        visit("coupons", self.coupons);
        visit("permits", self.permits);
        visit("xp", self.player.xp);
        visit("xp_lower", self.player.xpLower);
        visit("xp_upper", self.player.xpUpper);
        visit("decks", self.decks);
        visit("active_deck_id", self.player.activeDeckIndex);
        visit("decks_owned", self.player.ownedDeckSlots);
        visit("owned_avatars", self.owned_avatars);
        visit("kibbodex", self.kibbodex);
        visit("challenge_reward", self.player.challengeComplete);
        visit("play_shiny_potion", self.play_shiny_potion);
    }
};

// Refers to the player's string without copying it, as ToldSpecies does, so neither may outlive
// the lists it was built from.
struct ToldAvatar {
    const std::string& player_avatar_id;
    WIRE_FIELDS(player_avatar_id)
};
struct ToldSpecies {
    const std::string& kibbo_id;
    bool caught;
    WIRE_FIELDS(kibbo_id, caught)
};
struct ToldPotion {
    Wire::Moment end_usage_time;
    WIRE_FIELDS(end_usage_time)
};

// Who the player is, and the parts that were asked for.
struct ToldDetails {
    const MPPlayerData& player;
    const std::vector<std::string>& include;

    bool Wants(std::string_view part) const { return std::ranges::find(include, part) != include.end(); }

    template <class Self, class Visit>
    static void Fields(Self& self, Visit&& visit) {
        const MPPlayerData& player = self.player;
        visit("player_id", player.netId);
        MPPersonData::Fields(player, visit);
        visit("xp", player.xp);
        visit("xp_lower", player.xpLower);
        visit("xp_upper", player.xpUpper);
        if (self.Wants("tags")) visit("tags", player.tags);
        if (self.Wants("avatars")) visit("owned_avatars", Avatars(player));
        if (self.Wants("currency")) {
            visit("coins", player.coins);
            visit("coupons", player.coupons);
            visit("permits", player.permits);
        }
        // "attacks" adds nothing by itself. It only decides whether the Kibbos asked for with
        // "kibboies" keep their attacks.
        if (self.Wants("kibboies") && self.Wants("attacks")) visit("owned_kibboies", player.kibboies);
        else if (self.Wants("kibboies")) visit("owned_kibboies", WithoutAttacks(player.kibboies));
        if (self.Wants("decks")) {
            visit("decks", Decks(player));
            visit("active_deck_id", player.activeDeckIndex);
            visit("decks_owned", player.ownedDeckSlots);
        }
        if (self.Wants("kibbodex")) visit("kibbodex", Kibbodex(player));
        if (self.Wants("items")) visit("owned_items", player.items);
        if (self.Wants("challenge_reward")) visit("challenge_reward", player.challengeComplete);
        if (self.Wants("kibbo_slots")) visit("kibbo_slots", player.ownedKibboSlots);
        if (self.Wants("shiny_potion")) visit("play_shiny_potion", Potion(player));
    }

private:
    static std::vector<ToldAvatar> Avatars(const MPPlayerData& player) {
        std::vector<ToldAvatar> told;
        for (const std::string& id : player.ownedAvatars) told.push_back({id});
        return told;
    }
    static Wire::Value WithoutAttacks(const MPKibboList& kibboies) {
        Wire::Value told = kibboies.Give();
        // Erases from the written copy, so the player's own Kibbos keep their attacks.
        for (Wire::Value& kibbo : told) kibbo.erase("owned_attacks");
        return told;
    }
    static std::vector<MPDeckData> Decks(const MPPlayerData& player) {
        std::vector<MPDeckData> told;
        // The size before the push is the deck's index: the first deck gets 0, the second 1.
        // SetDecks reads deck_id as the same index.
        for (const auto& deck : player.decks) told.push_back({static_cast<int>(told.size()), deck});
        return told;
    }
    static std::vector<ToldSpecies> Kibbodex(const MPPlayerData& player) {
        // Only makes the lookup quick. Its views point into kibbodexCaught, which mustn't change
        // while they are in use.
        const std::set<std::string_view> caught(player.kibbodexCaught.begin(), player.kibbodexCaught.end());
        std::vector<ToldSpecies> told;
        for (const std::string& id : player.kibbodexSeen) told.push_back({id, caught.contains(id)});
        return told;
    }
    static std::shared_ptr<std::vector<ToldPotion>> Potion(const MPPlayerData& player) {
        // No potion is a null pointer, otherwise a list of one entry, which is the shape that
        // SetFromDict takes apart.
        if (player.shinyPotionEnd <= 0) return nullptr;
        return std::make_shared<std::vector<ToldPotion>>(1, ToldPotion{Wire::Moment(player.shinyPotionEnd)});
    }
};

// Searches the list instead of using a set, so the entries stay in the order in which they came.
void AddOnce(std::vector<std::string>& list, const std::string& id) {
    if (std::ranges::find(list, id) == list.end()) list.push_back(id);
}

// Throws for a missing key or a non-object, so that a malformed entry can't pass as an empty id.
std::string TextOf(const Wire::Value& object, const char* key) {
    if (!object.is_object() || !object.contains(key)) throw Wire::Mismatch(std::string("no ") + key);
    std::string text;
    Wire::Take(object[key], text);
    return text;
}

// Stores the number before raising the event, so a listener that reads the player finds the new
// value. Setting the same number again raises nothing.
void Change(int& number, int value, Event<int>& changed) {
    if (number == value) return;
    number = value;
    changed(value);
}

}  // namespace

void MPPlayerData::SetCoins(int value) { Change(coins, value, CoinsChangedEvent); }
void MPPlayerData::SetCoupons(int value) { Change(coupons, value, CouponsChangedEvent); }
void MPPlayerData::SetPermits(int value) { Change(permits, value, PermitsChangedEvent); }

void MPPlayerData::SetFromDict(const Wire::Value& dict, bool clearKibboies, bool clearItems, bool clearAvatars,
                               int deckSlots) {
    if (dict.is_null()) return;
    // Must come before SetDecks, which refuses ids beyond the current size: an empty list with
    // deckSlots 5 then takes ids 0 to 4. It only grows, so a smaller deckSlots drops no deck.
    if (std::ssize(decks) < deckSlots) decks.resize(static_cast<std::size_t>(deckSlots));
    MPUserData::SetFromDict(dict, clearKibboies, clearItems);
    Details details{*this};
    Wire::Read(dict, details);
    if (details.decks) SetDecks(*details.decks);
    // The old list goes only if a new one was told; clearAvatars alone, without owned_avatars,
    // removes nothing.
    if (clearAvatars && dict.contains("owned_avatars")) ownedAvatars.clear();
    // Doesn't go through AddAvatar, so avatars that are read here raise no AvatarAddedEvent.
    for (const Wire::Value& avatar : details.owned_avatars) AddOnce(ownedAvatars, TextOf(avatar, "player_avatar_id"));
    // A told kibbodex replaces the old one whole, whatever the clear flags say. An entry without
    // "caught" counts as seen only.
    if (details.kibbodex.is_array()) {
        kibbodexSeen.clear();
        kibbodexCaught.clear();
        for (const Wire::Value& species : details.kibbodex) {
            kibbodexSeen.push_back(TextOf(species, "kibbo_id"));
            bool isCaught = false;
            if (species.contains("caught")) Wire::Take(species["caught"], isCaught);
            if (isCaught) kibbodexCaught.push_back(kibbodexSeen.back());
        }
    }
    // Asks the dict, because the empty array that Details starts with looks the same as an empty
    // list from the server. An empty list resets the end to that of a default Moment.
    if (dict.contains("play_shiny_potion")) {
        Wire::Moment end;
        if (!details.play_shiny_potion.empty()) end.Take(details.play_shiny_potion.at(0).at("end_usage_time"));
        shinyPotionEnd = end.seconds;
    }
    // Whoever hears of them finds everything else read.
    if (details.coins) SetCoins(*details.coins);
    if (details.coupons) SetCoupons(*details.coupons);
    if (details.permits) SetPermits(*details.permits);
}

std::string MPPlayerData::Give(const std::vector<std::string>& include) const {
    return Wire::Text(ToldDetails{*this, include});
}

void MPPlayerData::SetDecks(const std::vector<MPDeckData>& told) {
    // Filled aside and moved in at the end, so a bad deck_id throws with the old decks intact. The
    // number of decks stays the same, and of two entries with one id the later wins.
    std::vector<std::vector<std::string>> fresh(decks.size());
    for (const MPDeckData& deck : told) {
        if (deck.deck_id < 0 || deck.deck_id >= std::ssize(fresh)) throw Wire::Mismatch("no such deck");
        fresh[static_cast<std::size_t>(deck.deck_id)] = deck.owned_kibbo_ids;
    }
    decks = std::move(fresh);
}

void MPPlayerData::AddAvatar(const std::string& id) {
    if (IsAvatarOwned(id)) return;
    ownedAvatars.push_back(id);
    AvatarAddedEvent();
}

void MPPlayerData::SetOwnedDimensions(const std::vector<bool>& owned) {
    ownedDimensionIndices.clear();
    // Stored numbers count from 1: {true, false, true} gives 1 and 3.
    for (int i = 0; i < std::ssize(owned); ++i)
        if (owned[static_cast<std::size_t>(i)]) ownedDimensionIndices.push_back(i + 1);
}

void MPPlayerData::ApplyRewardDatas(const RewardList& rewards) {
    bool hasNewKibbo = false;
    // ApplyRewardData has to stand first in the condition: behind the type check it would be
    // skipped for everything but Kibbos. The event waits until the loop is done, so its listeners
    // find all the rewards booked.
    for (const auto& reward : rewards)
        if (ApplyRewardData(*reward) && reward->type == eRewardType::KIBBO) hasNewKibbo = true;
    if (hasNewKibbo) KibboiesRewardedEvent();
}

bool MPPlayerData::ApplyRewardData(RewardData& reward) {
    const std::string id = reward.id.value_or("");
    bool isApplied = true;
    switch (reward.type) {
        // A total is set, not added, so booking the same reward twice leaves the same number.
        case eRewardType::COIN: SetCoins(reward.newQuantity); break;
        case eRewardType::COUPON: SetCoupons(reward.newQuantity); break;
        case eRewardType::PERMIT: SetPermits(reward.newQuantity); break;
        case eRewardType::ITEM: items.insert_or_assign(id, reward.newQuantity); break;
        case eRewardType::AVATAR: AddAvatar(id); break;
        case eRewardType::KIBBO: {
            const auto* told = dynamic_cast<const MPRewardData*>(&reward);
            // Has to be asked before ApplyKibboRewardData, which enters the species in
            // kibbodexCaught and would make it look known.
            reward.isNew = std::ranges::find(kibbodexCaught, id) == kibbodexCaught.end();
            // The cast gives null for a reward of another class, which then counts as not applied.
            // Otherwise the returned optional decides: it is empty if no Kibbo came with the
            // reward.
            isApplied = told && ApplyKibboRewardData(told->ownedKibboDict, reward.isAddedToDeck);
            break;
        }
        default: break;
    }
    // A substitute is booked on top of the reward itself, and its outcome is the one reported.
    return reward.substitute ? ApplyRewardData(*reward.substitute) : isApplied;
}

std::optional<std::string> MPPlayerData::ApplyKibboRewardData(const Wire::Value& ownedKibbo, bool addToDeck) {
    if (ownedKibbo.is_null()) return {};
    // Both ids are read before anything is changed, so a missing one throws with the player
    // untouched.
    const std::string id = TextOf(ownedKibbo, "owned_kibbo_id"), species = TextOf(ownedKibbo, "kibbo_id");
    kibboies.SetFromDicts(Wire::Value::array({ownedKibbo}), false);
    // If activeDeckIndex lies past the last deck, the Kibbo is still booked, but joins no deck.
    if (addToDeck && activeDeckIndex < std::ssize(decks)) AddOnce(decks[static_cast<std::size_t>(activeDeckIndex)], id);
    AddOnce(kibbodexSeen, species);
    AddOnce(kibbodexCaught, species);
    return id;
}

std::shared_ptr<MPOpponentKibboData> MPPlayerData::GetPartyKibboData(int index) const {
    return GetActiveDeck().at(static_cast<std::size_t>(index));
}

MPKibboList MPPlayerData::GetDeckKibboDatas(int deckIndex) const {
    MPKibboList deck;
    // An index without a deck gives an empty list, so the counts built on this come to 0.
    if (deckIndex < 0 || deckIndex >= std::ssize(decks)) return deck;
    for (const std::string& id : decks[static_cast<std::size_t>(deckIndex)]) deck.push_back(GetKibboData(id));
    return deck;
}

MPKibboList MPPlayerData::GetPartyHurtKibboDatas() const {
    MPKibboList hurt;
    // A Kibbo with 39 of 40 hp is hurt, one with 40 of 40 isn't. Null entries are passed over.
    for (const auto& kibbo : GetActiveDeck())
        if (kibbo && kibbo->hp < kibbo->hpStat) hurt.push_back(kibbo);
    return hurt;
}

// Counts null entries for unknown Kibbos too, while GetDeckAliveCount leaves them out, so the two
// can differ without anyone having fainted.
int MPPlayerData::GetDeckCount(int deckIndex) const { return static_cast<int>(std::ssize(GetDeckKibboDatas(deckIndex))); }

int MPPlayerData::GetDeckAliveCount(int deckIndex) const {
    return static_cast<int>(std::ranges::count_if(GetDeckKibboDatas(deckIndex),
                                                  [](const auto& kibbo) { return kibbo && !kibbo->isFainted(); }));
}

bool MPPlayerData::IsKibboInParty(const MPOpponentKibboData& kibbo) const {
    // Compares net ids and not pointers, so a separate object for the same Kibbo is recognised as
    // well.
    return std::ranges::any_of(GetActiveDeck(), [&](const auto& other) { return other && other->netId == kibbo.netId; });
}

// One who can't stand anyway may leave others behind who can't either.
ePartyWithout MPPlayerData::GetPartyWithout(const std::vector<std::string>& netIds) const {
    int going = 0, staying = 0, standingGo = 0, standingStay = 0;
    for (const auto& kibbo : GetActiveDeck()) {
        // Unknown Kibbos count neither as going nor as staying.
        if (!kibbo) continue;
        const bool goes = std::ranges::find(netIds, kibbo->netId) != netIds.end();
        ++(goes ? going : staying);
        if (!kibbo->isFainted()) ++(goes ? standingGo : standingStay);
    }
    // With A standing and B fainted, taking A leaves nobody standing: FAINTED. Taking B is FINE,
    // as standingGo is 0. Taking both is EMPTY, which has to be tested first because it would pass
    // for FAINTED too.
    if (going > 0 && staying == 0) return ePartyWithout::EMPTY;
    return standingGo > 0 && standingStay == 0 ? ePartyWithout::FAINTED : ePartyWithout::FINE;
}

int MPPlayerData::GetCombinableKibboCount() const {
    // Grouped by species and variant together, so two variants of one species don't count as
    // companions.
    std::map<std::pair<std::string, KibboVariant>, int> alike;
    for (const auto& kibbo : kibboies)
        if (!kibbo->isTradeLocked && MPKibboDefs::EvolutionRequirement(kibbo->id) > 0)
            ++alike[{kibbo->id, kibbo->variant()}];
    // Each member of a group counts, not each pair: groups of 3, 1 and 2 give 3 + 0 + 2 = 5.
    int count = 0;
    for (const auto& [kind, number] : alike)
        if (number > 1) count += number;
    return count;
}
