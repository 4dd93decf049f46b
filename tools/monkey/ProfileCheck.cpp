/*
 * Tests the profile held in memory against the rules of the game and writes it out as text.
 * FindDamage gathers the owned creatures first, since decks and camps are measured against them,
 * and returns the first broken rule as a sentence, or "" if all hold. Describe lists creatures,
 * items and the fields of the record's layout in a fixed form, so that two texts can be compared.
 */
#include "ProfileCheck.h"

#include <algorithm>
#include <set>
#include <sstream>

#include "content/ItemDefs.h"
#include "profile/BootcampDefs.h"
#include "profile/PlayerDefs.h"
#include "profile/RecordLayouts.h"
#include "profile/SaveDataController.h"

using Guids = std::vector<std::string>;

// A set keeps equal entries once: a, b, a leaves 2 of 3.
static bool HasDouble(const Guids& guids) { return std::set(guids.begin(), guids.end()).size() < guids.size(); }

// Gives the end of a sentence, which the caller begins with "a deck" or "a camp". Doubles are
// sought within one group only, so two decks may share a creature.
static std::string FindDamageInGroups(const std::vector<Guids>& groups, std::size_t limit, const Guids& owned) {
    for (const Guids& group : groups) {
        if (group.size() > limit) return "has too many creatures";
        if (HasDouble(group)) return "has a creature twice";
        for (const std::string& guid : group) {
            if (std::ranges::find(owned, guid) == owned.end()) return "has a creature that the player doesn't own";
        }
    }
    return "";
}

std::string ProfileCheck::FindDamage() {
    const PlayerSaveData& player = SaveDataController::Get().player;
    Guids owned, party;
    for (const auto& kibbo : player.partyKibboies) party.push_back(kibbo->GetGuid());
    for (const auto& kibbo : PlayerDefs::GetAllPlayerKibboies()) {
        owned.push_back(kibbo->GetGuid());
        if (kibbo->hp < 0 || kibbo->hp > kibbo->hpStat)
            return kibbo->id + " has " + std::to_string(kibbo->hp) + " hit points";
        if (kibbo->level < 1 || kibbo->xp < 0) return kibbo->id + " has no level";
    }
    if (HasDouble(owned)) return "a creature is there twice";

    if (const std::string deck = FindDamageInGroups(player.kibboDecks, PlayerDefs::kMaxKibboiesInParty, owned);
        !deck.empty()) {
        return "a deck " + deck;
    }
    // A negative index turns into a huge number here and fails the size test, which has to come
    // before the access.
    const auto current = static_cast<std::size_t>(player.currentKibboDeckIndex);
    // Compares the order as well, not just which creatures they are.
    if (current >= player.kibboDecks.size() || player.kibboDecks[current] != party)
        return "the party isn't the current deck";
    if (party.empty() && !owned.empty()) return "the party is empty";

    if (const std::string camp =
            FindDamageInGroups(player.bootcampKibboies, BootcampDefs::kMaxKibboiesInBootcamp, owned);
        !camp.empty()) {
        return "a camp " + camp;
    }
    // Only camps that are busy count, so a creature listed in an idle one may also be in the
    // party.
    Guids away;
    for (int camp = 0; camp < BootcampDefs::BootcampCount(); ++camp) {
        if (BootcampDefs::GetBootcampState(camp) == eBootcampState::IDLE) continue;
        const Guids& there = player.bootcampKibboies[static_cast<std::size_t>(camp)];
        away.insert(away.end(), there.begin(), there.end());
    }
    if (HasDouble(away)) return "a creature trains in two camps";
    if (std::ranges::find_first_of(away, party) != away.end()) return "a creature is in the party and in a camp";

    if (player.coins < 0 || player.coins > PlayerDefs::kMaxCoins) return std::to_string(player.coins) + " coins";
    if (player.coupons < 0 || player.coupons > PlayerDefs::kMaxCoupons)
        return std::to_string(player.coupons) + " coupons";
    const bool isLimitKnown = ItemDefs::idCount() > 0;  // not before the content is loaded
    for (const auto& [item, count] : player.items) {
        // A count of 0 is damage too: what has run out must have no entry.
        if (count < 1 || (isLimitKnown && count > ItemDefs::BagLimit(item)))
            return std::to_string(count) + " of " + item;
    }
    return "";
}

// Numbers, texts and lists of them; whatever else there is has lines of its own.
template <class T>
static void Write(std::ostream& text, std::string_view name, const T& value) {
    // A list writes its size and then its entries under the same name, so a list of two decks
    // gives one line for the two, then a size and the creatures for each. Other types write
    // nothing.
    if constexpr (std::is_arithmetic_v<T> || std::is_same_v<T, std::string>) {
        text << name << " " << value << "\n";
    } else if constexpr (kIs<T, std::vector>) {
        text << name << ": " << value.size() << "\n";
        for (const auto& one : value) Write(text, name, one);
    }
}

std::string ProfileCheck::Describe() {
    // A copy, so that clearing the time below leaves the game's own profile alone.
    PlayerSaveData player = SaveDataController::Get().player;
    player.campaignGameTime = 0;  // goes on without being saved
    std::ostringstream text;
    for (const auto& kibbo : PlayerDefs::GetAllPlayerKibboies()) {
        text << kibbo->id << " " << kibbo->GetGuid() << " level " << kibbo->level << " xp " << kibbo->xp;
        for (const auto& attack : kibbo->attackIDs) text << " " << attack.value_or("-");
        text << "\n";
    }
    for (const auto& [item, count] : player.items) text << count << " " << item << "\n";
    // Each member brings its name and a pointer to its field, and the layout sets the order of the
    // lines.
    const auto write = [&](const auto& member) { Write(text, member.name, player.*member.field); };
    Layout<PlayerSaveData>::members([&](const auto&... members) { (write(members), ...); });
    return text.str();
}
