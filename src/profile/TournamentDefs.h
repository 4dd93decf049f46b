#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "content/Direction.h"
#include "content/ItemCounts.h"
#include "content/KibboData.h"
#include "content/ProductContentData.h"
#include "profile/TournamentEventData.h"
#include "profile/TournamentTrainerData.h"

// The campaign's tournaments: events in which the player fights a row of trainers with hired creatures. Knows the
// tables, the event being played, which isn't saved, and what the player has reached.
class TournamentDefs {
public:
    static constexpr std::string_view kBattleBackgroundID = "Tournament";
    static constexpr double kLockSeconds = 86'400;

    // What somebody says on one page of a dialogue.
    struct Page {
        std::optional<std::string> text;
        std::optional<std::string> name;
        std::string assetID;
        eDirection side = eDirection::RIGHT;
    };
    template <class What>
    struct Offer {
        What what;
        int cost;  // battle points
    };
    using KibboOffer = Offer<std::shared_ptr<KibboData>>;
    using ItemOffer = Offer<std::string>;

    static void SetUp();
    static void Remove();

    static std::optional<std::string> TournamentName(std::string_view id);
    static std::string TournamentAssetID(std::string_view id);
    static int TournamentDisplayOrder(std::string_view id);
    static std::vector<std::string> TournamentEventIDs(std::string_view id);
    // In the order in which they are shown.
    static const std::vector<std::string>& GetAllTournamentIDs();
    static std::optional<std::string> GetNextTournamentID(std::string_view id);
    static std::optional<std::string> GetPreviousTournamentID(std::string_view id);

    static std::optional<std::string> EventName(std::string_view id);
    static std::string EventDialogueID(std::string_view id);
    static int EventBattlePoints(std::string_view id);
    static std::vector<std::string> EventTrainerIDs(std::string_view id);
    static std::vector<KibboOffer> EventSelectableKibboies(std::string_view id);
    static std::vector<ItemOffer> EventSelectableItems(std::string_view id);
    static RewardList EventStashedItems(std::string_view id);
    static std::vector<ProductContentData> EventRewardProducts(std::string_view id);
    static int GetBattlePointsForKibbo(const KibboData& kibboData);
    static int GetBattlePointsForItem(std::string_view itemID);

    static std::string TrainerAssetID(std::string_view id);
    static std::optional<std::string> TrainerName(std::string_view id);
    static std::string TrainerDialogueID(std::string_view id);
    static std::string TrainerRingAsset(std::string_view id);
    static std::string TrainerScreenAsset(std::string_view id);
    static std::string TrainerStageAsset(std::string_view id);
    static float TrainerIntelligence(std::string_view id);
    static KibboList TrainerKibboies(std::string_view id);
    static std::shared_ptr<TournamentTrainerData> GetTrainerData(std::string_view id);
    // The first trainer of the event for none; none after the last.
    static std::optional<std::string> GetNextTrainerID(std::string_view eventID,
                                                       std::optional<std::string_view> trainerID);

    // The pages of a dialogue; empty if there is none.
    static std::vector<Page> DialogueOrganiser(std::string_view eventID);
    static std::vector<Page> DialogueAntag(std::string_view trainerID);
    static std::vector<Page> DialogueTrainerPre(std::string_view trainerID);
    static std::vector<Page> DialogueTrainerPost(std::string_view trainerID);
    static std::vector<Page> DialogueAnnouncer(std::string_view trainerID);

    // ---- The event being played

    static inline std::optional<std::string> currentTournamentID;
    static inline std::optional<std::string> currentEventID;
    static inline std::optional<std::string> currentTrainerID;
    static inline KibboList currentKibboies;
    static inline ItemCounts currentItems;
    // The stash counts as used when the event ends: whoever's game ends before finds it once more.
    static inline bool isItemStashOpened = false;

    static bool IsRunning() { return currentTournamentID.has_value(); }
    static void StartEvent(std::string_view tournamentID, std::string_view eventID,
                           const std::vector<KibboOffer>& kibboies, const std::vector<ItemOffer>& items);
    static void PlayerSetKibboies(const std::vector<KibboOffer>& kibboies);
    static void PlayerSetItems(const std::vector<ItemOffer>& items);
    static void SetNextTrainer(std::optional<std::string> trainerID);
    static void CompleteEvent();  // saves, together with what was won
    static void EndEvent();

    // ---- What the player has reached

    // Null for an event that was never entered, unless it is to be created.
    static TournamentEventData* GetEventData(std::string_view tournamentID, std::string_view eventID, bool forceCreate);
    static void SetEventComplete(std::string_view tournamentID, std::string_view eventID);
    struct EventID {
        std::string tournamentID;
        std::string eventID;
    };
    // The last event if all are complete; none without tournaments.
    static std::optional<EventID> GetNextUncompleteEvent();

    static bool IsEveryEventComplete();

    // The wait between events begins at this server time.
    static void SetTimestamp(double timestamp);
    // The wait can't begin later than now. It only looks so if the device's clock was ahead then, and would take years.
    static void CorrectTimestamp(double now);
    // Seconds left of it.
    static double GetTimestampCountdownLocal();
    static double GetTimestampCountdown(double now);

    static int GetItemStashCurrentCost() { return 1000; }
    static void SetItemStashActive(bool isActive);
    static bool IsItemStashActive();
    static int currentTicketCount();
    static std::optional<std::string> GetNextTicket();
    static void RemoveTicket(std::string_view id);
};
