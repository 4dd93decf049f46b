// The player's creatures and decks.
#include "content/KibboDefs.h"
#include "content/KibboSlotsDefs.h"
#include "content/text/MPTextDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "profile/BootcampDefs.h"
#include "profile/PlayerDefs.h"
#include "profile/PlayerRecord.h"
#include "profile/SaveDataController.h"
#include "profile/TournamentDefs.h"

namespace {

using Deck = std::vector<std::string>;
using Kibbo = std::shared_ptr<KibboData>;

// Turns an index from outside into a creature, with null for anything out of range, negative
// numbers included. The getters by index pass that null on to their callers.
Kibbo At(const KibboList& list, int index) {
    return index >= 0 && index < static_cast<int>(list.size()) ? list[static_cast<std::size_t>(index)] : nullptr;
}

// The pointer leads into the saved list of decks, so edits through it change the save data. It
// must not be kept across a call that adds a deck, since the vector may move its contents.
Deck* DeckAt(int index) {
    auto& decks = Player().kibboDecks;
    return index >= 0 && index < static_cast<int>(decks.size()) ? &decks[static_cast<std::size_t>(index)] : nullptr;
}

// Counts the GUIDs written in the deck, not the creatures in the party. An invalid current index
// counts as no room.
bool HasRoomInDeck() {
    const Deck* deck = DeckAt(Player().currentKibboDeckIndex);
    return deck && static_cast<int>(deck->size()) < PlayerDefs::kMaxKibboiesInParty;
}

bool HasRoomInStorage() { return PlayerDefs::PlayerStorageCount() < Player().maxKibboInStorage; }

int AliveCount(const KibboList& kibboies) {
    return static_cast<int>(
        std::count_if(kibboies.begin(), kibboies.end(), [](const Kibbo& k) { return !k->isFainted(); }));
}

int CountOf(const KibboList& kibboies, std::string_view species) {
    return static_cast<int>(
        std::count_if(kibboies.begin(), kibboies.end(), [&](const Kibbo& k) { return k->id == species; }));
}

// Whether the current deck would be left without a creature that can stand.
bool IsLastAlive(const KibboData& kibboData, const KibboList& deck) {
    // The count includes the creature itself. With one standing and two fainted, the standing one
    // is the last and gives true, while either of the fainted ones could go and gives false.
    return AliveCount(deck) <= 1 && !kibboData.isFainted();
}

// Makes the current deck the party and stores everybody else.
void RebuildParty() {
    PlayerSaveData& player = Player();
    // Both lists are worked out before either is stored, because GetAllPlayerKibboies and
    // GetKibboiesForDeck read the very lists that are replaced below. Storing the party first
    // would lose the creatures that are leaving it.
    KibboList storage = PlayerDefs::GetAllPlayerKibboies();
    KibboList party = PlayerDefs::GetKibboiesForDeck(player.currentKibboDeckIndex);
    // Whoever is in the new party leaves the storage list, so that no creature is in both. The
    // comparison is by pointer, which works because both lists share the same objects.
    std::erase_if(storage, [&](const Kibbo& kibboData) { return Contains(party, kibboData); });
    player.partyKibboies = std::move(party);
    player.storageKibboies = std::move(storage);
    // Raised only after both lists are in place, so a listener sees the finished split.
    PlayerDefs::PartyKibboiesChangedEvent(player.partyKibboies);
}

// Why the creature can't be released, if so. Changes nothing.
const LocalizedText* ReleaseObstacle(const Kibbo& kibboData) {
    const bool isOriginal = kibboData->id == KibboDefs::kKibboDefaultID;
    if (TournamentDefs::IsRunning()) return &TextDefs::KIBBO_STATS_RELEASE_FAIL_TOURNAMENT;
    if (BootcampDefs::IsKibboOnBootcamp(kibboData)) return &TextDefs::KIBBO_STATS_RELEASE_FAIL_BOOTCAMP;
    // The last creature of the default species can't go. Owning two lets this pass, but the loop
    // below still applies the same rule to each deck that holds the creature.
    if (isOriginal && CountOf(PlayerDefs::GetAllPlayerKibboies(), kibboData->id) < 2) {
        return &TextDefs::KIBBO_STATS_RELEASE_FAIL_ORIGINAL_KIBBO;
    }
    for (int index = 0; index < PlayerDefs::DeckCount(); ++index) {
        const KibboList deck = PlayerDefs::GetKibboiesForDeck(index);
        if (!Contains(deck, kibboData)) continue;
        // A deck must keep at least one creature, so a member of a deck of one is refused,
        // whichever deck it is.
        if (deck.size() < 2) return &TextDefs::KIBBO_STATS_RELEASE_FAIL_LAST_KIBBO;
        if (isOriginal && CountOf(deck, kibboData->id) < 2) return &TextDefs::KIBBO_STATS_RELEASE_FAIL_ORIGINAL_KIBBO;
        // Only the current deck needs somebody standing. Another deck may be left with fainted
        // creatures, as SetPartyKibboiesFromDeck refuses such a deck when it is chosen.
        if (index == PlayerDefs::CurrentDeckIndex() && IsLastAlive(*kibboData, deck)) {
            return &TextDefs::KIBBO_STATS_RELEASE_FAIL_LAST_ALIVE_KIBBO;
        }
    }
    return nullptr;
}

}  // namespace

// Returns a reference to the live list, so changes reach the tournament's or the player's own
// party. The methods with Player in their name skip this switch and read the saved lists even
// during a tournament.
KibboList& PlayerDefs::CurrentParty() {
    return TournamentDefs::IsRunning() ? TournamentDefs::currentKibboies : Player().partyKibboies;
}

int PlayerDefs::CurrentPartyCount() { return static_cast<int>(CurrentParty().size()); }
Kibbo PlayerDefs::CurrentPartyGetKibbo(int index) { return At(CurrentParty(), index); }

KibboList PlayerDefs::CurrentAllKibboies() {
    return TournamentDefs::IsRunning() ? TournamentDefs::currentKibboies : GetAllPlayerKibboies();
}

int PlayerDefs::CurrentTotalKibboCount() {
    return TournamentDefs::IsRunning() ? CurrentPartyCount() : PlayerTotalKibboCount();
}

void PlayerDefs::CurrentPartyReviveAllToFull() {
    for (const Kibbo& kibboData : CurrentParty()) kibboData->ReviveFull();
}

// Filters a copy of the list, so the party keeps its members. The creatures themselves are shared,
// and healing one from the result heals it in the party.
KibboList PlayerDefs::GetPartyHurtKibboDatas() {
    KibboList hurt = CurrentParty();
    std::erase_if(hurt, [](const Kibbo& kibboData) { return kibboData->hp >= kibboData->hpStat; });
    return hurt;
}

// With members at 10 of 30 and 25 of 25 hit points this gives 20.
int PlayerDefs::GetPartyHPToRegain() {
    int missing = 0;
    for (const Kibbo& kibboData : CurrentParty()) missing += kibboData->hpStat - kibboData->hp;
    return missing;
}

KibboList PlayerDefs::GetAllPlayerKibboies() {
    KibboList all = Player().partyKibboies;
    all.insert(all.end(), Player().storageKibboies.begin(), Player().storageKibboies.end());
    return all;
}

int PlayerDefs::PlayerStorageCount() { return static_cast<int>(Player().storageKibboies.size()); }
int PlayerDefs::PlayerTotalKibboCount() { return Player().currentTotalKibboCount(); }
Kibbo PlayerDefs::PlayerPartyGetKibbo(int index) { return At(Player().partyKibboies, index); }
Kibbo PlayerDefs::PlayerStorageGetKibbo(int index) { return At(Player().storageKibboies, index); }

// Despite the name this is a fraction from 0 to 1, weighted by hit points and not averaged per
// creature: 10 of 50 and 50 of 50 give 60 / 100 = 0.6. It reads the player's own party even in a
// tournament.
float PlayerDefs::RemainingPartyHealthPercentage() {
    int left = 0;
    int full = 0;
    for (const Kibbo& kibboData : Player().partyKibboies) {
        left += kibboData->hp;
        full += kibboData->hpStat;
    }
    // A party without hit points to count, such as an empty one, is taken as fully healthy, which
    // also avoids dividing by zero.
    return full > 0 ? static_cast<float>(left) / static_cast<float>(full) : 1;
}

bool PlayerDefs::DoesPlayerOwnKibboOfID(std::string_view id) { return CountOf(GetAllPlayerKibboies(), id) > 0; }

// Looks for the very same object, not for the species or GUID, so a copy of a party member isn't
// found. Null gives false.
bool PlayerDefs::IsKibboInParty(const KibboData* kibboData) {
    const KibboList& party = Player().partyKibboies;
    return kibboData && std::any_of(party.begin(), party.end(), [&](const Kibbo& k) { return k.get() == kibboData; });
}

bool PlayerDefs::AreAnyKibboiesInParty(const KibboList& kibboies) {
    const KibboList& party = CurrentParty();
    return std::any_of(kibboies.begin(), kibboies.end(), [&](const Kibbo& k) { return Contains(party, k); });
}

int PlayerDefs::MaxKibboies() { return Player().maxKibboInStorage + kMaxKibboiesInParty; }

int PlayerDefs::KibboSeenCount() { return static_cast<int>(Player().seenKibboies.size()); }
int PlayerDefs::KibboCaughtCount() { return static_cast<int>(Player().caughtKibboies.size()); }
// Compares the number of caught entries with the number of ids. This works because an id is added
// to the caught list only after HasCaughtKibbo has ruled it out, so repeats don't inflate the
// count.
bool PlayerDefs::IsAlbumFull() { return KibboCaughtCount() >= KibboDefs::idCount(); }
bool PlayerDefs::HasSeenKibbo(std::string_view id) { return Contains(Player().seenKibboies, id); }
bool PlayerDefs::HasCaughtKibbo(std::string_view id) { return Contains(Player().caughtKibboies, id); }

void PlayerDefs::SetKibboSeen(std::string_view id) {
    if (!HasSeenKibbo(id)) Player().seenKibboies.emplace_back(id);
}

// True when either place is free. It promises a place only if the creature may join the current
// deck: with addToCurrentDeck off, SetKibboCaught looks at the storage alone.
bool PlayerDefs::HasRoomForKibbo() { return HasRoomInDeck() || HasRoomInStorage(); }

bool PlayerDefs::SetKibboCaught(Kibbo kibboData, bool addToCurrentDeck) {
    bool isStorageFull = false;
    bool isAddedToDeck = false;
    return SetKibboCaught(std::move(kibboData), addToCurrentDeck, isStorageFull, isAddedToDeck);
}

// Returns false only when there is no place, and then the creature isn't kept. isAddedToDeck tells
// the caller whether it went straight into the current deck or stayed in storage.
bool PlayerDefs::SetKibboCaught(Kibbo kibboData, bool addToCurrentDeck, bool& isStorageFull, bool& isAddedToDeck) {
    PlayerSaveData& player = Player();
    // Comes before the check for room, so a creature that can't be kept still counts as seen.
    SetKibboSeen(kibboData->id);
    const bool isForDeck = addToCurrentDeck && HasRoomInDeck();
    // A free place in the deck is enough, even with a full storage, since the creature passes
    // through the storage only for a moment.
    isStorageFull = !isForDeck && !HasRoomInStorage();
    isAddedToDeck = false;
    if (isStorageFull) return false;

    // It must be in storage before AddKibboToDeck runs, because RebuildParty finds the deck's
    // creatures among those already owned. The rebuild then moves it on to the party.
    player.storageKibboies.push_back(kibboData);
    // An empty refusal means success, hence the negation.
    if (isForDeck) isAddedToDeck = !AddKibboToDeck(kibboData, player.currentKibboDeckIndex);
    if (!HasCaughtKibbo(kibboData->id)) player.caughtKibboies.push_back(kibboData->id);
    return true;
}

// Clears every trace by GUID and by pointer: decks, bootcamps, open lessons and both lists. It
// checks no rules, which is left to the callers, and doesn't refill the party from the deck.
void PlayerDefs::RemoveOwnedKibbo(const Kibbo& kibboData) {
    PlayerSaveData& player = Player();
    for (Deck& deck : player.kibboDecks) std::erase(deck, kibboData->GetGuid());
    BootcampDefs::RemoveKibboFromAllBootcamps(*kibboData);
    // A due lesson begins with the GUID of its creature, so matching the start removes its lessons
    // for all attacks.
    std::erase_if(player.lessonsDue, [&](const auto& due) { return due.starts_with(kibboData->GetGuid()); });
    std::erase(player.storageKibboies, kibboData);
    if (std::erase(player.partyKibboies, kibboData) > 0) PartyKibboiesChangedEvent(player.partyKibboies);
}

// The returned text is the reason for refusing. An empty result means that the creature is gone.
PlayerDefs::Refusal PlayerDefs::TryReleaseKibbo(const Kibbo& kibboData) {
    if (!kibboData) return "kibboData is null.";
    if (const LocalizedText* obstacle = ReleaseObstacle(kibboData)) {
        return Format("{0}: {1}", KibboDefs::Name(kibboData->id), (*obstacle)());
    }
    RemoveOwnedKibbo(kibboData);
    return {};
}

// Both creatures are used up and one of the evolved species takes their place. Null means that
// nothing was changed and that resultsText holds the reason; on success resultsText is empty.
// Neither creature may be null, as their fields are read without a check.
Kibbo PlayerDefs::CombineKibboies(const Kibbo& kibboData1, const Kibbo& kibboData2, Refusal& resultsText) {
    const std::string evolution = KibboDefs::Evolution(kibboData1->id);
    // The same creature given twice would otherwise pay for both halves of the pair.
    if (kibboData1 == kibboData2 || !KibboDefs::IsIDActive(evolution)) {
        resultsText = Format(TextDefs::KIBBO_STORAGE_COMBINE_DIAL_COMBINE_FAIL(), KibboDefs::Name(kibboData1->id));
        return nullptr;
    }
    if (BootcampDefs::AreAnyKibboiesOnBootamp({kibboData1, kibboData2})) {
        resultsText = TextDefs::KIBBO_STORAGE_COMBINE_DIAL_COMBINE_FAIL_BOOTCAMP().value_or("");
        return nullptr;
    }
    resultsText.reset();
    // On equal levels the second creature is taken as the higher one.
    const bool isFirstHigher = kibboData1->level > kibboData2->level;
    const Kibbo& higher = isFirstHigher ? kibboData1 : kibboData2;
    const Kibbo& lower = isFirstHigher ? kibboData2 : kibboData1;
    // Whole numbers only: levels 20 and 15 give 20 + 7 = 27.
    const int level = higher->level + lower->level / 2;
    const Kibbo combined = KibboDefs::GetNewKibboData(evolution, level, eIVSetUp::RANDOM, eEVSetUp::NONE);
    combined->GenerateIVsFromCombine(*higher, *lower);
    combined->GenerateEVsFromCombine(*higher, *lower);
    combined->SetLevel(level);
    combined->ReviveFull();

    // The new creature steps in where a deck would be left empty, and always finds a place to live.
    PlayerSaveData& player = Player();
    // This copy is needed to tell a deck that the removal has emptied from one that was empty
    // before. Only the former gets the new creature; an unused deck stays empty.
    const auto decksBefore = player.kibboDecks;
    RemoveOwnedKibbo(kibboData1);
    RemoveOwnedKibbo(kibboData2);
    // Storage comes first here as well, so that RebuildParty can find the new creature if the
    // current deck lists it.
    player.storageKibboies.push_back(combined);
    for (std::size_t index = 0; index < player.kibboDecks.size(); ++index) {
        Deck& deck = player.kibboDecks[index];
        const bool isCurrent = static_cast<int>(index) == player.currentKibboDeckIndex;
        const bool isEmptied = deck.empty() && !decksBefore[index].empty();
        // The current deck takes it whenever there is room, even if neither parent was in it. A
        // deck other than the current one that held a parent and still has members just gets
        // shorter.
        if (isEmptied || (isCurrent && static_cast<int>(deck.size()) < kMaxKibboiesInParty)) {
            deck.push_back(combined->GetGuid());
        }
    }
    RebuildParty();
    SetKibboSeen(combined->id);
    if (!HasCaughtKibbo(combined->id)) player.caughtKibboies.push_back(combined->id);
    return combined;
}

// Does nothing if either index is out of range. The same index twice swaps a creature with itself.
void PlayerDefs::SwapPartyKibboies(int index1, int index2) {
    KibboList& party = CurrentParty();
    const Kibbo first = At(party, index1), second = At(party, index2);
    if (!first || !second) return;
    std::iter_swap(std::find(party.begin(), party.end(), first), std::find(party.begin(), party.end(), second));
    // A tournament party has no saved deck behind it, so the order in its own list is all there is
    // to change.
    if (TournamentDefs::IsRunning()) return;
    // The deck keeps the order for the next time that the party is formed.
    if (Deck* deck = DeckAt(CurrentDeckIndex())) {
        const auto a = std::find(deck->begin(), deck->end(), first->GetGuid());
        const auto b = std::find(deck->begin(), deck->end(), second->GetGuid());
        // Without this swap the next RebuildParty would bring back the old order, since it follows
        // the deck.
        if (a != deck->end() && b != deck->end()) std::iter_swap(a, b);
    }
    PartyKibboiesChangedEvent(party);
}

// Swaps the egg for its evolution at the same level, in place. Decks and bootcamps refer to
// creatures by GUID and the party and storage by pointer, so both kinds of reference are replaced.
// Positions stay as they were, and neither a check for room nor a RebuildParty is needed.
Kibbo PlayerDefs::HatchEgg(const Kibbo& egg) {
    const Kibbo hatched =
        KibboDefs::GetNewKibboData(KibboDefs::Evolution(egg->id), egg->level, eIVSetUp::RANDOM, eEVSetUp::RANDOM);
    if (!hatched) return nullptr;
    PlayerSaveData& player = Player();
    for (auto* lists : {&player.kibboDecks, &player.bootcampKibboies}) {
        for (auto& guids : *lists) std::replace(guids.begin(), guids.end(), egg->GetGuid(), hatched->GetGuid());
    }
    for (KibboList* list : {&player.partyKibboies, &player.storageKibboies}) {
        std::replace(list->begin(), list->end(), egg, hatched);
    }
    SetKibboSeen(hatched->id);
    if (!HasCaughtKibbo(hatched->id)) player.caughtKibboies.push_back(hatched->id);
    PartyKibboiesChangedEvent(player.partyKibboies);
    return hatched;
}

// The GUID, one space and the attack id make up one entry. AddLessonsDue, EndLesson and LessonsDue
// all depend on this layout.
static std::string LessonOf(KibboData& kibboData, std::string_view attackID) {
    return kibboData.GetGuid() + " " + std::string(attackID);
}

// Notes an attack only if no slot is free for it and the creature doesn't know it yet. The level
// must match exactly, so going from 4 to 6 takes one call for 5 and one for 6.
void PlayerDefs::AddLessonsDue(KibboData& kibboData, int level) {
    if (kibboData.GetAvailableAttackSlot() >= 0) return;
    for (const auto& [taughtAt, attackID] : KibboDefs::Attacks(kibboData.id))
        if (taughtAt == level && !kibboData.HasAttack(attackID))
            Player().lessonsDue.push_back(LessonOf(kibboData, attackID));
}

void PlayerDefs::EndLesson(KibboData& kibboData, std::string_view attackID) {
    std::erase(Player().lessonsDue, LessonOf(kibboData, attackID));
}

// Splits the entries back into creature and attack, in the order in which they were noted. An
// entry whose creature is no longer owned is passed over.
std::vector<PlayerDefs::Lesson> PlayerDefs::LessonsDue() {
    std::vector<Lesson> lessons;
    for (const std::string& due : Player().lessonsDue)
        for (const Kibbo& kibboData : GetAllPlayerKibboies())
            if (due.starts_with(kibboData->GetGuid() + " "))
                lessons.push_back({kibboData, due.substr(kibboData->GetGuid().size() + 1)});
    return lessons;
}

int PlayerDefs::GetKibboCombineCountForID(std::string_view id) { return CountOf(GetAllPlayerKibboies(), id) / 2; }

// Counts pairs per species and leaves out those without an evolution. Five of one species and
// three of another make 2 + 1 = 3 pairs, not 8 / 2 = 4.
int PlayerDefs::GetKibboCombineCount() {
    std::map<std::string_view, int> owned;
    // The map's keys are views of the ids inside these creatures, so the list is held to keep them
    // alive while the map is in use.
    const KibboList all = GetAllPlayerKibboies();
    for (const Kibbo& kibboData : all) ++owned[kibboData->id];
    int pairs = 0;
    for (const auto& [id, count] : owned) {
        if (!KibboDefs::Evolution(id).empty()) pairs += count / 2;
    }
    return pairs;
}

// The room is worked out anew from the number of purchases. Starting at 30 with bundles of 10, the
// third purchase gives 30 + 3 * 10 = 60. A limit that is already higher stays, so a purchase never
// takes room away.
void PlayerDefs::UnlockNextKibboSlots() {
    PlayerSaveData& player = Player();
    ++player.numPurchasedSlots;
    const KibboSlots& slots = KibboSlotsDefs::slots;
    const int bought = slots.startingKibboSlots + player.numPurchasedSlots * slots.numberKibboPerSlotBundle;
    player.maxKibboInStorage = std::max(player.maxKibboInStorage, bought);
}

int PlayerDefs::DeckCount() { return static_cast<int>(Player().kibboDecks.size()); }
int PlayerDefs::CurrentDeckIndex() { return Player().currentKibboDeckIndex; }

// Follows the order of the deck, which so becomes the order of the party. GUIDs without an owned
// creature are skipped and an invalid index gives an empty list, so the result may be shorter than
// the deck.
KibboList PlayerDefs::GetKibboiesForDeck(int deckIndex) {
    KibboList kibboies;
    const Deck* deck = DeckAt(deckIndex);
    if (!deck) return kibboies;
    const KibboList all = GetAllPlayerKibboies();
    for (const std::string& guid : *deck) {
        const auto found = std::find_if(all.begin(), all.end(), [&](const Kibbo& k) { return k->GetGuid() == guid; });
        if (found != all.end()) kibboies.push_back(*found);
    }
    return kibboies;
}

std::vector<std::string> PlayerDefs::GetKibboIDsForDeck(int deckIndex) {
    return GetKibboIDsForDeck(GetKibboiesForDeck(deckIndex));
}

std::vector<std::string> PlayerDefs::GetKibboIDsForDeck(const KibboList& kibboies) {
    std::vector<std::string> ids;
    for (const Kibbo& kibboData : kibboies) ids.push_back(kibboData->id);
    return ids;
}

std::vector<int> PlayerDefs::GetKibboLevelsForDeck(int deckIndex) {
    return GetKibboLevelsForDeck(GetKibboiesForDeck(deckIndex));
}

std::vector<int> PlayerDefs::GetKibboLevelsForDeck(const KibboList& kibboies) {
    std::vector<int> levels;
    for (const Kibbo& kibboData : kibboies) levels.push_back(kibboData->level);
    return levels;
}

// Only the current deck turns away a creature on bootcamp; others may list it, and
// SetPartyKibboiesFromDeck checks again when one is chosen. Adding a member twice succeeds without
// a second entry, unless the deck is full, as that is tested first.
PlayerDefs::Refusal PlayerDefs::AddKibboToDeck(const Kibbo& kibboData, int deckIndex) {
    Deck* deck = DeckAt(deckIndex);
    const bool isCurrent = deckIndex == CurrentDeckIndex();
    if (isCurrent && BootcampDefs::IsKibboOnBootcamp(kibboData)) {
        return Format(TextDefs::KIBBO_STORAGE_EDIT_DECK_DIAL_WITHDRAW_FAIL_BOOTCAMP(), KibboDefs::Name(kibboData->id));
    }
    if (!deck || static_cast<int>(deck->size()) >= kMaxKibboiesInParty) {
        return TextDefs::KIBBO_STORAGE_EDIT_DECK_DIAL_WITHDRAW_FAIL_FULL().value_or("");
    }
    if (!Contains(*deck, kibboData->GetGuid())) deck->push_back(kibboData->GetGuid());
    if (isCurrent) RebuildParty();
    return {};
}

// Refusals are ignored on purpose of the loop: a full deck is passed over and the remaining ones
// are still tried.
void PlayerDefs::TryAddKibboToAllDecks(const Kibbo& kibboData) {
    for (int index = 0; index < DeckCount(); ++index) AddKibboToDeck(kibboData, index);
}

// The last entry of a deck can't be taken out, and the current deck must also keep a creature that
// can stand.
PlayerDefs::Refusal PlayerDefs::RemoveKibboFromDeck(const Kibbo& kibboData, int deckIndex) {
    Deck* deck = DeckAt(deckIndex);
    const bool isCurrent = deckIndex == CurrentDeckIndex();
    if (!deck || deck->size() < 2) return TextDefs::KIBBO_STORAGE_EDIT_DECK_DIAL_DEPOSIT_FAIL().value_or("");
    if (isCurrent && IsLastAlive(*kibboData, GetKibboiesForDeck(deckIndex))) {
        return TextDefs::KIBBO_STORAGE_DECKS_DIAL_EDIT_FAIL_FAINTED().value_or("");
    }
    const auto place = std::find(deck->begin(), deck->end(), kibboData->GetGuid());
    if (place != deck->end()) deck->erase(place);
    if (isCurrent) RebuildParty();
    return {};
}

// All checks come before the index is changed, so a refusal leaves the current deck and party
// alone. An invalid index ends as an empty deck and is refused too.
PlayerDefs::Refusal PlayerDefs::SetPartyKibboiesFromDeck(int deckIndex) {
    const KibboList deck = GetKibboiesForDeck(deckIndex);
    if (BootcampDefs::AreAnyKibboiesOnBootamp(deck)) {
        return TextDefs::KIBBO_STORAGE_DECKS_DIAL_WITHDRAWN_FAIL_BOOTCAMP().value_or("");
    }
    if (deck.empty()) return MPTextDefs::MP_KIBBO_STORAGE_DECKS_WITHDRAW_ERROR_EMPTY_DIAL().value_or("");
    if (AliveCount(deck) == 0) return TextDefs::KIBBO_STORAGE_DECKS_DIAL_WITHDRAW_FAIL_FAINTED().value_or("");
    Player().currentKibboDeckIndex = deckIndex;
    RebuildParty();
    return {};
}

// The count and the list of decks grow together. The new deck starts empty and so can't become the
// current one until something is added.
void PlayerDefs::UnlockNextDeckSlot() {
    ++Player().decksOwned;
    Player().kibboDecks.emplace_back();
}
