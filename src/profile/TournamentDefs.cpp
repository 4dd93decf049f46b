/*
 * Answers questions about tournaments, their events and their trainers from four definition
 * tables, and tracks how far the player has come. The run in progress lives in static members that
 * StartEvent fills and EndEvent empties, while completed events, the wait between events and the
 * tickets live in the saved tournament record. SetUp has to come first, because the order of
 * tournaments is a list it builds from the loaded tables. A finished run goes through
 * CompleteEvent before EndEvent, since completing needs the ids that ending clears.
 */
#include "profile/TournamentDefs.h"

#include "content/DefinitionTable.h"
#include "content/ItemDefs.h"
#include "content/Json.h"
#include "content/KibboDefs.h"
#include "content/Surroundings.h"
#include "content/text/LocalizationDefs.h"
#include "engine/core/Format.h"
#include "profile/SaveDataController.h"

namespace {

DefinitionTable tournaments("TournamentInfo");
DefinitionTable events("TournamentEventInfo");
DefinitionTable trainers("TournamentTrainerInfo");
DefinitionTable dialogues("TournamentDialogueInfo");
// Sorted by display order; SetUp fills it and Remove empties it.
std::vector<std::string> orderedTournamentIDs;

// Returns a reference, so the setters below change the controller's record in memory; storing it
// takes a separate Save.
TournamentSaveData& Saved() { return SaveDataController::Get().tournament; }

// The element after (or before) a value, if there is one.
std::optional<std::string> Neighbour(const std::vector<std::string>& list, std::string_view value, long step) {
    // The first match counts, so a list should hold each value once: in A, B, A the step after A
    // is B, even when the last A was meant.
    const auto found = std::find(list.begin(), list.end(), value);
    if (found == list.end()) return {};
    // Signed, so that stepping back from the first element gives -1 and is caught below; with
    // three elements, stepping on from the last gives 3 and is caught too.
    const long place = found - list.begin() + step;
    if (place < 0 || place >= static_cast<long>(list.size())) return {};
    return list[static_cast<std::size_t>(place)];
}

// Creatures from [{"id": "KibboBaby", "level": 15}]; species that don't exist are left out.
KibboList ReadKibboies(const DefinitionTable& table, std::string_view id, std::string_view key, eIVSetUp ivSetUp) {
    KibboList kibboies;
    for (const auto& entry : table.Json(id, key)) {
        // Declared inside the loop so that no entry can inherit the species or level of the one
        // before it.
        std::string species;
        int level = 0;
        Json::Read(entry, "id", species);
        Json::Read(entry, "level", level);
        if (auto kibboData = KibboDefs::GetNewKibboData(species, level, ivSetUp, eEVSetUp::MAX)) {
            kibboies.push_back(std::move(kibboData));
        } else {
            // A bad entry is reported and the rest are still read, so the result can be shorter
            // than the list in the table.
            table.ReportUnreadable(id, key);
        }
    }
    return kibboies;
}

// Collects pages by counting up from 1 until a key is missing. With the format
// "DialTourn_{0}_Organiser" and the id "X" it tries DialTourn_X_Organiser_1, then _2 and so on.
// The numbers must have no gap: if _3 is missing, _4 is never reached.
std::vector<TournamentDefs::Page> Pages(std::string_view format, std::string_view id) {
    std::vector<TournamentDefs::Page> pages;
    const std::string dialogueID = Format(format, id);
    for (int number = 1;; ++number) {
        const std::string key = Format("{0}_{1}", dialogueID, number);
        if (!dialogues.Contains(key)) return pages;
        const auto side = dialogues.Enum<eDirection>(key, "side");
        // A side that reads as NONE becomes RIGHT, so no page is handed out without a side.
        pages.push_back({LocalizationDefs::GetLocalizedString(eGooglePage::TournamentDialogue, key, "dialogue"),
                         LocalizationDefs::GetLocalizedString(eGooglePage::TournamentDialogue, key, "name"),
                         dialogues.Text(key, "assetid"), side == eDirection::NONE ? eDirection::RIGHT : side});
    }
}

}  // namespace

void TournamentDefs::SetUp() {
    tournaments.SetUp();
    events.SetUp();
    trainers.SetUp();
    dialogues.SetUp();
    orderedTournamentIDs = tournaments.Ids();
    // Comes after the tables are set up because the comparison reads the display order from them.
    // The stable sort keeps tournaments with equal display order in the order in which Ids gave
    // them.
    std::stable_sort(orderedTournamentIDs.begin(), orderedTournamentIDs.end(), [](const auto& a, const auto& b) {
        return TournamentDisplayOrder(a) < TournamentDisplayOrder(b);
    });
}

void TournamentDefs::Remove() {
    // Ends a run first, so that no current ids outlive the tables they refer to.
    EndEvent();
    tournaments.Remove();
    events.Remove();
    trainers.Remove();
    dialogues.Remove();
    orderedTournamentIDs.clear();
}

std::optional<std::string> TournamentDefs::TournamentName(std::string_view id) {
    return LocalizationDefs::GetLocalizedString(eGooglePage::Tournament, id, "name");
}
std::string TournamentDefs::TournamentAssetID(std::string_view id) { return tournaments.Text(id, "assetid"); }
int TournamentDefs::TournamentDisplayOrder(std::string_view id) { return tournaments.Int(id, "displayorder"); }
// The order of this list matters: GetNextUncompleteEvent goes through the events in it.
std::vector<std::string> TournamentDefs::TournamentEventIDs(std::string_view id) {
    return tournaments.List(id, "events", ", ");
}
// Hands out the shared list itself, so a reference that is kept sees the list emptied by Remove.
const std::vector<std::string>& TournamentDefs::GetAllTournamentIDs() { return orderedTournamentIDs; }
std::optional<std::string> TournamentDefs::GetNextTournamentID(std::string_view id) {
    return Neighbour(orderedTournamentIDs, id, 1);
}
std::optional<std::string> TournamentDefs::GetPreviousTournamentID(std::string_view id) {
    return Neighbour(orderedTournamentIDs, id, -1);
}

std::optional<std::string> TournamentDefs::EventName(std::string_view id) {
    return LocalizationDefs::GetLocalizedString(eGooglePage::TournamentEvent, id, "name");
}
std::string TournamentDefs::EventDialogueID(std::string_view id) { return events.Text(id, "dialogueid"); }
int TournamentDefs::EventBattlePoints(std::string_view id) { return events.Int(id, "battlepoints"); }
std::vector<std::string> TournamentDefs::EventTrainerIDs(std::string_view id) {
    return events.List(id, "trainers", ", ");
}

std::vector<TournamentDefs::KibboOffer> TournamentDefs::EventSelectableKibboies(std::string_view id) {
    std::vector<KibboOffer> offers;
    // Creatures for hire are made with eIVSetUp::MAX, while TrainerKibboies passes NONE for the
    // opponents. The price isn't in the table entry but is worked out from the finished creature.
    for (const auto& kibboData : ReadKibboies(events, id, "selectablekibboies", eIVSetUp::MAX)) {
        offers.push_back({kibboData, GetBattlePointsForKibbo(*kibboData)});
    }
    return offers;
}

std::vector<TournamentDefs::ItemOffer> TournamentDefs::EventSelectableItems(std::string_view id) {
    std::vector<ItemOffer> offers;
    for (const auto& entry : events.Json(id, "selectableitems")) {
        std::string itemID;
        Json::Read(entry, "id", itemID);
        offers.push_back({itemID, GetBattlePointsForItem(itemID)});
    }
    return offers;
}

RewardList TournamentDefs::EventStashedItems(std::string_view id) {
    RewardList items;
    for (const auto& entry : events.Json(id, "stasheditems")) {
        std::string itemID;
        int count = 1;
        Json::Read(entry, "id", itemID);
        Json::Read(entry, "count", count);
        // A count of 0 or less is raised to 1, so an entry can't produce a reward of nothing.
        items.push_back(
            std::make_shared<RewardData>(eRewardSource::TOURNAMENT, eRewardType::ITEM, std::max(count, 1), itemID));
    }
    return items;
}

std::vector<ProductContentData> TournamentDefs::EventRewardProducts(std::string_view id) {
    return ProductContentData::ReadList(events.Json(id, "content"));
}

int TournamentDefs::GetBattlePointsForKibbo(const KibboData& kibboData) {
    // Multiplies before dividing, because whole numbers lose their fraction: level 15 with a stat
    // total of 310 gives 4650 / 225, cut to 20, whereas 310 / 225 first would be cut to 1 and give
    // 15.
    return kibboData.level * KibboDefs::StatTotal(kibboData.id) / 225;
}
int TournamentDefs::GetBattlePointsForItem(std::string_view itemID) { return ItemDefs::BattlePoints(itemID); }

std::string TournamentDefs::TrainerAssetID(std::string_view id) { return trainers.Text(id, "assetid"); }
std::optional<std::string> TournamentDefs::TrainerName(std::string_view id) {
    return LocalizationDefs::GetLocalizedString(eGooglePage::TournamentTrainer, id, "name");
}
std::string TournamentDefs::TrainerDialogueID(std::string_view id) { return trainers.Text(id, "dialogueid"); }
std::string TournamentDefs::TrainerRingAsset(std::string_view id) { return trainers.Text(id, "ringasset"); }
std::string TournamentDefs::TrainerScreenAsset(std::string_view id) { return trainers.Text(id, "screenasset"); }
std::string TournamentDefs::TrainerStageAsset(std::string_view id) { return trainers.Text(id, "stageasset"); }
float TournamentDefs::TrainerIntelligence(std::string_view id) { return trainers.Float(id, "intelligence"); }

KibboList TournamentDefs::TrainerKibboies(std::string_view id) {
    return ReadKibboies(trainers, id, "kibboies", eIVSetUp::NONE);
}

// Builds a new object on each call, whose constructor calls back into TrainerKibboies; the tables
// must be set up by then.
std::shared_ptr<TournamentTrainerData> TournamentDefs::GetTrainerData(std::string_view id) {
    return std::make_shared<TournamentTrainerData>(std::string(id));
}

std::optional<std::string> TournamentDefs::GetNextTrainerID(std::string_view eventID,
                                                            std::optional<std::string_view> trainerID) {
    const auto ids = EventTrainerIDs(eventID);
    // Neighbour gives none both for an unknown trainer and after the last one, so the two are told
    // apart here. In the row A, B: none or an unknown id gives A, A gives B, and B gives none.
    const bool isKnown = trainerID && std::find(ids.begin(), ids.end(), *trainerID) != ids.end();
    if (isKnown) return Neighbour(ids, *trainerID, 1);
    return ids.empty() ? std::nullopt : std::optional(ids.front());
}

std::vector<TournamentDefs::Page> TournamentDefs::DialogueOrganiser(std::string_view eventID) {
    return Pages("DialTourn_{0}_Organiser", EventDialogueID(eventID));
}
// The key part is BattleIntro, unlike the method's name. This and the three dialogues below share
// the trainer's dialogue id and differ only in that last part of the key.
std::vector<TournamentDefs::Page> TournamentDefs::DialogueAntag(std::string_view trainerID) {
    return Pages("DialTourn_{0}_BattleIntro", TrainerDialogueID(trainerID));
}
std::vector<TournamentDefs::Page> TournamentDefs::DialogueTrainerPre(std::string_view trainerID) {
    return Pages("DialTourn_{0}_BattleStart", TrainerDialogueID(trainerID));
}
std::vector<TournamentDefs::Page> TournamentDefs::DialogueTrainerPost(std::string_view trainerID) {
    return Pages("DialTourn_{0}_BattleEnd", TrainerDialogueID(trainerID));
}
std::vector<TournamentDefs::Page> TournamentDefs::DialogueAnnouncer(std::string_view trainerID) {
    return Pages("DialTourn_{0}_Announcer", TrainerDialogueID(trainerID));
}

// Replaces the ids, trainer, creatures and items of an earlier run, but leaves isItemStashOpened
// as it is; EndEvent resets that. The costs in the offers aren't checked here.
void TournamentDefs::StartEvent(std::string_view tournamentID, std::string_view eventID,
                                const std::vector<KibboOffer>& kibboies, const std::vector<ItemOffer>& items) {
    currentTournamentID = tournamentID;
    currentEventID = eventID;
    // Asking for the trainer after none gives the first of the row, or none if the event has no
    // trainers.
    currentTrainerID = GetNextTrainerID(eventID, {});
    PlayerSetKibboies(kibboies);
    PlayerSetItems(items);
}

void TournamentDefs::PlayerSetKibboies(const std::vector<KibboOffer>& kibboies) {
    currentKibboies.clear();
    // Copies the pointers and not the creatures, so the run and the offers share the same objects.
    for (const KibboOffer& offer : kibboies) currentKibboies.push_back(offer.what);
}

void TournamentDefs::PlayerSetItems(const std::vector<ItemOffer>& items) {
    currentItems.clear();
    // Offers carry no count, so an item chosen twice appears twice: X, Y, X becomes two of X and
    // one of Y.
    for (const ItemOffer& offer : items) ++currentItems[offer.what];
}

// Setting none doesn't end the run, because IsRunning looks at the tournament id.
void TournamentDefs::SetNextTrainer(std::optional<std::string> trainerID) { currentTrainerID = std::move(trainerID); }

void TournamentDefs::CompleteEvent() {
    // Outside a run, or after EndEvent, there is nothing to mark, and nothing is saved either.
    if (!currentTournamentID || !currentEventID) return;
    SetEventComplete(*currentTournamentID, *currentEventID);
    SaveDataController::Get().Save(eSaveDataType::PLAYER | eSaveDataType::TOURNAMENT);
}

// Forgets the run only; the saved record stays untouched, so an event that wasn't completed before
// stays uncompleted.
void TournamentDefs::EndEvent() {
    currentTournamentID.reset();
    currentEventID.reset();
    currentTrainerID.reset();
    currentKibboies.clear();
    currentItems.clear();
    isItemStashOpened = false;
}

TournamentEventData* TournamentDefs::GetEventData(std::string_view tournamentID, std::string_view eventID,
                                                  bool forceCreate) {
    auto& eventDatas = Saved().eventDatas;
    // Creates both levels of the map where they are missing, so this way never returns null. The
    // pointer survives later insertions, since a std::map doesn't move its elements.
    if (forceCreate) return &eventDatas[std::string(tournamentID)][std::string(eventID)];
    // Looks up with find, because the index operator would add an empty entry for an event the
    // player never entered.
    const auto tournament = eventDatas.find(tournamentID);
    if (tournament == eventDatas.end()) return nullptr;
    const auto event = tournament->second.find(eventID);
    return event == tournament->second.end() ? nullptr : &event->second;
}

void TournamentDefs::SetEventComplete(std::string_view tournamentID, std::string_view eventID) {
    GetEventData(tournamentID, eventID, true)->isComplete = true;
}

std::optional<TournamentDefs::EventID> TournamentDefs::GetNextUncompleteEvent() {
    std::optional<EventID> last;
    for (const std::string& tournamentID : orderedTournamentIDs) {
        for (const std::string& eventID : TournamentEventIDs(tournamentID)) {
            last = {tournamentID, eventID};
            // Forcing creation avoids a null pointer, but it also leaves an entry in the record
            // for each event visited up to the result.
            if (!GetEventData(tournamentID, eventID, true)->isComplete) return last;
        }
    }
    return last;
}

bool TournamentDefs::IsEveryEventComplete() {
    const auto next = GetNextUncompleteEvent();
    // The event found may be an uncompleted one or just the last of all, so its state has to be
    // checked again. Without events the answer is true.
    return !next || GetEventData(next->tournamentID, next->eventID, true)->isComplete;
}

void TournamentDefs::SetTimestamp(double timestamp) { Saved().timestamp = timestamp; }
void TournamentDefs::CorrectTimestamp(double now) {
    // Writes and saves only when the start really lies ahead: a saved 5000 at time 2000 becomes
    // 2000, while a saved 1000 is left alone.
    if (Saved().timestamp <= now) return;
    SetTimestamp(now);
    SaveDataController::Get().Save(eSaveDataType::TOURNAMENT);
}
double TournamentDefs::GetTimestampCountdownLocal() {
    return GetTimestampCountdown(Surroundings::Get().CorrectedDeviceTime());
}
double TournamentDefs::GetTimestampCountdown(double now) {
    // A wait begun at 100000 has 100000 + 86400 - 150000 = 36400 seconds left at 150000. The
    // initial timestamp of -1 gives 0 once the time has passed 86399.
    return std::max(0.0, Saved().timestamp + kLockSeconds - now);
}

void TournamentDefs::SetItemStashActive(bool isActive) { Saved().dirtyZorvActive = isActive; }
bool TournamentDefs::IsItemStashActive() { return Saved().dirtyZorvActive; }
int TournamentDefs::currentTicketCount() { return static_cast<int>(Saved().ownedTickets.size()); }

// Only looks at the front ticket; it stays in the record until RemoveTicket is called with its id.
std::optional<std::string> TournamentDefs::GetNextTicket() {
    const auto& tickets = Saved().ownedTickets;
    return tickets.empty() ? std::nullopt : std::optional(tickets.front());
}

void TournamentDefs::RemoveTicket(std::string_view id) {
    auto& tickets = Saved().ownedTickets;
    // Erases a single match, so further tickets with the same id remain, and an unknown id changes
    // nothing. Saving is left to the caller.
    if (const auto ticket = std::find(tickets.begin(), tickets.end(), id); ticket != tickets.end()) {
        tickets.erase(ticket);
    }
}
