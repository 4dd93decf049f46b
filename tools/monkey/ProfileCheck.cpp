#include "ProfileCheck.h"

#include <algorithm>
#include <set>
#include <sstream>

#include "content/ItemDefs.h"
#include "profile/BootcampDefs.h"
#include "profile/PlayerDefs.h"
#include "profile/SaveDataController.h"

using Guids = std::vector<std::string>;

static bool HasDouble(const Guids& guids) { return std::set(guids.begin(), guids.end()).size() < guids.size(); }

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
    const auto current = static_cast<std::size_t>(player.currentKibboDeckIndex);
    if (current >= player.kibboDecks.size() || player.kibboDecks[current] != party)
        return "the party isn't the current deck";
    if (party.empty() && !owned.empty()) return "the party is empty";

    if (const std::string camp =
            FindDamageInGroups(player.bootcampKibboies, BootcampDefs::kMaxKibboiesInBootcamp, owned);
        !camp.empty()) {
        return "a camp " + camp;
    }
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
        if (count < 1 || (isLimitKnown && count > ItemDefs::BagLimit(item)))
            return std::to_string(count) + " of " + item;
    }
    return "";
}

template <class List>
static void Write(std::ostream& text, const char* title, const List& list) {
    text << title << ":";
    for (const auto& one : list) text << " " << one;
    text << "\n";
}

std::string ProfileCheck::Describe() {
    const PlayerSaveData& player = SaveDataController::Get().player;
    std::ostringstream text;
    for (const auto& kibbo : PlayerDefs::GetAllPlayerKibboies()) {
        text << kibbo->id << " " << kibbo->GetGuid() << " level " << kibbo->level << " xp " << kibbo->xp;
        for (const auto& attack : kibbo->attackIDs) text << " " << attack.value_or("-");
        text << "\n";
    }
    text << player.coins << " coins\n" << player.coupons << " coupons\n";
    for (const auto& [item, count] : player.items) text << count << " " << item << "\n";
    for (const Guids& deck : player.kibboDecks) Write(text, "deck", deck);
    for (const Guids& camp : player.bootcampKibboies) Write(text, "camp", camp);
    Write(text, "camps since", player.bootcampTimestamps);
    Write(text, "investments since", player.investmentTimestamps);
    Write(text, "avatars", player.boughtPlayerAvatarIDs);
    Write(text, "badges", player.badges);
    Write(text, "trophies", player.trophies);
    Write(text, "active quests", player.activeQuests);
    Write(text, "caught", player.caughtKibboies);
    text << player.trainersDefeated << " trainers, " << player.councilMembersDefeated << " council members\n";
    return text.str();
}
