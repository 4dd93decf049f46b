#pragma once

#include <deque>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "content/PlayerView.h"
#include "content/RewardData.h"
#include "engine/core/Event.h"

struct PlayerSaveData;

enum class eNotificationType { ALERT = 0, INFO = 1 };

// The player of the campaign: creatures, decks, bag, money, progress. Everything works on the saved record, and whoever
// changes something saves it, unless it says here that it is saved. What begins with Current means the tournament's
// party and bag while one is played.
//
// A function that answers an optional text answers why it refused, and nothing if it did its work.
class PlayerDefs {
public:
    using Refusal = std::optional<std::string>;

    static constexpr int kMaxKibboiesInParty = 5;
    static constexpr int kMaxCoins = 99'999'999;
    static constexpr int kMaxCoupons = 99'999;
    static constexpr int kMaxTrainersDefeated = 99'999;
    static constexpr int kMaxCouncilMembers = 6;
    static constexpr int kMaxActiveQuests = 3;
    static constexpr int kModeTransferFtueCouncilRequirement = 1;
    static constexpr int kFastShoesInitialFtueStepCount = 3;
    static constexpr std::string_view kZorvDefaultAvatarID = "AvatarZorvDefault";
    static constexpr std::string_view kZorvWinnerZorvAvatarID = "AvatarZorvSashAndCape";
    static constexpr std::string_view kModeTransferFtueDialogue1 = "modeTransferDialogue1";
    static constexpr std::string_view kModeTransferFtueDialogue3 = "modeTransferDialogue3";
    static constexpr std::string_view kModeTransferReturningPlayerDialogue = "modeTransferReturningPlayerDialogue";
    static constexpr std::string_view kExitDimensionFtueDialogue = "exitDimensionFtueDialogue";

    static inline Event<const KibboList&> PartyKibboiesChangedEvent;
    static inline Event<int> CoinCountChangedEvent;
    static inline Event<int> CouponCountChangedEvent;
    static inline Event<> NewNotificationSetEvent;

    // ---- Creatures

    static KibboList& CurrentParty();
    static int CurrentPartyCount();
    static std::shared_ptr<KibboData> CurrentPartyGetKibbo(int index);
    static KibboList CurrentAllKibboies();
    static int CurrentTotalKibboCount();
    static void CurrentPartyReviveAllToFull();
    static KibboList GetPartyHurtKibboDatas();
    static int GetPartyHPToRegain();

    // The party, then the storage.
    static KibboList GetAllPlayerKibboies();
    static int PlayerStorageCount();
    static int PlayerTotalKibboCount();
    static std::shared_ptr<KibboData> PlayerPartyGetKibbo(int index);
    static std::shared_ptr<KibboData> PlayerStorageGetKibbo(int index);
    static float RemainingPartyHealthPercentage();
    static bool DoesPlayerOwnKibboOfID(std::string_view id);
    static bool IsKibboInParty(const KibboData* kibboData);
    static bool AreAnyKibboiesInParty(const KibboList& kibboies);
    // All that storage and party have room for.
    static int MaxKibboies();

    static int KibboSeenCount();
    static int KibboCaughtCount();
    static bool IsAlbumFull();  // every species was caught
    static bool HasSeenKibbo(std::string_view id);
    static bool HasCaughtKibbo(std::string_view id);
    static void SetKibboSeen(std::string_view id);
    // In the current deck or in the storage.
    static bool HasRoomForKibbo();
    // Keeps a new creature, in the current deck if asked and possible. False if there is no room anywhere.
    static bool SetKibboCaught(std::shared_ptr<KibboData> kibboData, bool addToCurrentDeck);
    static bool SetKibboCaught(std::shared_ptr<KibboData> kibboData, bool addToCurrentDeck, bool& isStorageFull,
                               bool& isAddedToDeck);

    // Takes a creature out of everything the player has. Asks no questions: TryReleaseKibbo does.
    static void RemoveOwnedKibbo(const std::shared_ptr<KibboData>& kibboData);
    static Refusal TryReleaseKibbo(const std::shared_ptr<KibboData>& kibboData);
    // Makes one creature of the next evolution out of two; none if refused.
    static std::shared_ptr<KibboData> CombineKibboies(const std::shared_ptr<KibboData>& kibboData1,
                                                      const std::shared_ptr<KibboData>& kibboData2,
                                                      Refusal& resultsText);
    // Two of the current party change places, for good.
    static void SwapPartyKibboies(int index1, int index2);
    // What comes out of an egg takes its place everywhere. None if nothing can come out.
    static std::shared_ptr<KibboData> HatchEgg(const std::shared_ptr<KibboData>& egg);
    // The attacks of a level for which another one has to go. Until the player has decided they are asked for again,
    // also after the game has ended.
    struct Lesson {
        std::shared_ptr<KibboData> kibboData;
        std::string attackID;
    };
    static void AddLessonsDue(KibboData& kibboData, int level);
    static void EndLesson(KibboData& kibboData, std::string_view attackID);
    static std::vector<Lesson> LessonsDue();
    static int GetKibboCombineCountForID(std::string_view id);
    static int GetKibboCombineCount();
    static void UnlockNextKibboSlots();

    // ---- Decks. The current one forms the party.

    static int DeckCount();
    static int CurrentDeckIndex();
    static KibboList GetKibboiesForDeck(int deckIndex);
    static std::vector<std::string> GetKibboIDsForDeck(int deckIndex);
    static std::vector<std::string> GetKibboIDsForDeck(const KibboList& kibboies);
    static std::vector<int> GetKibboLevelsForDeck(int deckIndex);
    static std::vector<int> GetKibboLevelsForDeck(const KibboList& kibboies);

    static Refusal AddKibboToDeck(const std::shared_ptr<KibboData>& kibboData, int deckIndex);
    static void TryAddKibboToAllDecks(const std::shared_ptr<KibboData>& kibboData);
    static Refusal RemoveKibboFromDeck(const std::shared_ptr<KibboData>& kibboData, int deckIndex);
    static Refusal SetPartyKibboiesFromDeck(int deckIndex);
    static void UnlockNextDeckSlot();

    // ---- Bag and money

    static ItemCounts& CurrentItems(eCampaignLocationType locationOverride);
    static ItemCounts& playerItems();

    static int CoinCount();
    static int CouponCount();
    // Both answer how much there was room for.
    static int AddCoin(int amount);
    static int AddCoupon(int amount);
    // Never take more than there is.
    static void RemoveCoin(int amount);
    static void RemoveCoupon(int amount);

    // Gives the best rewards first. What there is no room for becomes coins if it is substitutable.
    static void GiveRewards(const RewardList& datas, bool isSubstitutable, eCampaignLocationType location);
    static void GiveReward(RewardData& data, bool isSubstitutable, eCampaignLocationType location);

    // ---- Avatars

    static std::string AvatarID();
    static void SetAvatarID(std::string_view avatarID);
    static std::string AssetID();
    static std::string AvatarCategory();
    // Whether it was bought, won or earned by beating the council's members. Whoever owns one can wear it.
    static bool IsAvatarOwned(std::string_view avatarID);
    // False if the player had it already.
    static bool SetAvatarOwned(std::string_view avatarID);
    // Takes over the avatars owned in multiplayer. Only those that are new stay in the list.
    static bool AddAvatarsOwned(std::vector<std::string>& mpAvatars);
    // Avatars are free of charge.
    static bool PurchaseAvatar(std::string_view avatarID, std::optional<std::string>& resultText);

    // ---- Progress

    static int BadgeCount();
    static int GetBadgeID(int index);
    static void AddBadge(int id);
    static int DefeatedTrainers();
    static void AddTrainersDefeated(int amount);
    // How often the player has beaten this one.
    static int TimesBeaten(const std::string& trainerID);
    static void AddBeaten(const std::string& trainerID);
    static int DefeatedCouncilMembers();
    static int NextCouncilMember();
    static std::string NextCouncilMemberID();
    static int NextCouncilMemberBadgeRequirement();
    // Badges still missing for the next council member; negative with more than enough.
    static int CurrentBadgesRequired();
    static bool IsNextCouncilMemberReadyToBattle();
    static bool IsCouncilStoryComplete();
    static bool IsEndingDue();  // the last battle is won, and what follows wasn't seen to its end
    static void SetCouncilMemberDefeated(int number);
    static int TrophyCount();
    static void AddTrophy(std::string_view id);
    static std::optional<std::string> GetTrophyID(int index);

    static int GetActiveQuestCount();
    static int GetCompleteQuestCount();
    static std::string GetActiveQuestForIndex(int index);
    static std::string GetCompleteQuestForIndex(int index);
    static std::string GetCompleteQuestSolutionForIndex(int index);
    static void SetQuestActive(std::string_view id);
    static void SetQuestComplete(std::string_view id, std::string_view solutionID);
    static bool IsQuestActive(std::string_view id);
    static bool IsQuestComplete(std::string_view id);
    // Whether an active quest is solved by this item.
    static bool IsSoughtForQuest(std::string_view itemID);
    // The quests that the world offers: the active ones first.
    static std::vector<std::string> GetAvailableQuestIDs();
    // Whether a quest's creature never reached the player.
    static bool RequiresQuestKibboReimbursement();
    static bool RequiresSpecificQuestKibboReimbursement(std::string_view kibboID);

    // The last five, oldest first.
    static const std::vector<std::string>& lastGymLeaderIDs();
    static void SetLastGymLeaderID(std::string_view id);
    static const std::vector<std::string>& lastSegmentedWorldIDs();
    static void SetLastSegmentWorldID(std::string_view id);

    static eCampaignLocationType GetCurrentLocation();
    static std::string lastNormalWorldID();
    static std::string lastNormalWorldEntranceID();
    static void SetNormalWorldLocation(std::string_view worldID, std::string_view entranceID);
    static int DimensionCount();
    static void SetDimensionCount(int count);
    static void SetStorySeen(std::string_view id);
    static bool GetStorySeen(std::string_view id);

    // ---- First-time hints

    static bool CanShowModeTransferFtue();
    static bool CanShowModeTransferReturnToSPDialogue();
    static bool CanShowFastShoesFtue();
    static bool CanShowExitDimensionFtue();
    static bool IsShowingExitDimensionFtue();
    static void SetExitDimensionFtueComplete();  // saves
    static bool CanShowCraftingFTUE();
    static void SetCraftingFtueComplete();  // saves
    // The campaign never offers the storage's upgrade.
    static constexpr bool HasUserToSeeStorageUpgradeFTUE() { return false; }
    static constexpr bool HasUserActiveStorageUpgradeFTUEStart() { return false; }

    // ---- Notifications wait here until the world shows them. The current alert is kept in the record.

    static inline std::deque<std::pair<std::string, eNotificationType>> notificationsWaitingToDisplay;

    static std::optional<std::string> CurrentAlertNotificationID();
    static void DisplayNotification(eNotificationType type, std::string_view id);  // saves an alert
    static void AddNotificationToWaitingList(eNotificationType type, std::string_view id);
    static void ReDisplayCurrentAlertNotification();
    static void RemoveAllNotificationsFromWaitingList();
    // Moves on to the next alert of the story if its time has come.
    static void CheckForNextAlert();
};
