#pragma once

#include <memory>
#include <optional>
#include <string>

#include "app/KibboListInfo.h"
#include "app/StateInfo.h"
#include "content/ItemCounts.h"
#include "content/KibboData.h"
#include "content/KibboSort.h"
#include "content/PlayerView.h"
#include "content/RewardData.h"
#include "content/Surroundings.h"
#include "engine/core/Ref.h"
#include "engine/core/Slot.h"
#include "profile/SettingsSaveData.h"

class BattleOpponent;
class BattleOpponentAI;
class Node;
class QuestGiverNode;
struct BattleMove;
struct VideoRewardData;
enum class eBattleTutorialStep : std::int32_t;

// The records through which the campaign's screens get their arguments and hand back their results. The opener stores
// a fresh one in `SharedStatInfo` and then switches; screens are named like their classes.

struct ConsentInfo {
    eConsentCheckType consentCheckType = eConsentCheckType::NONE;
    std::string consentQuestionId;
    bool isNextStateBack = false;
    std::string failState;
};

struct AssetBundleInfo {
    std::string nextState, failState;
    bool requireServerLoad = false;
};

// Where the player is, or is about to arrive.
struct WorldInfo {
    WorldInfo();  // the last normal world of the profile
    std::string worldID;
    std::optional<std::string> nodeSetID;
    std::string entranceID;
    bool isRevive = false;
    bool isWorldLost = false;  // with the battle that led to the healing centre
    bool hasDefeatedCouncilMemberThisSession = false;
    bool sentSessionStartTelemetry = false;
    bool isLTPReturn = false;
};

struct BattleInfo {
    BattleInfo(std::shared_ptr<BattleOpponent> player, std::shared_ptr<BattleOpponentAI> enemy, Ref<Node> node,
               bool isTutorial)
        : isTutorial(isTutorial), node(std::move(node)), player(std::move(player)), enemy(std::move(enemy)) {}

    eBattleOutcomeType outcomeType = eBattleOutcomeType::NONE;  // written when the battle ends
    eTrainerType opponentType = eTrainerType::NONE;             // written when it begins
    bool isTutorial;
    eBattleTutorialStep battleTutorialStep{};  // where its lesson begins, if it has one
    bool attemptedToShowAd = false;
    bool isLevelingActive = true;
    Ref<Node> node;
    int numAnimationSkips = 0;
    std::shared_ptr<BattleOpponent> player;
    std::shared_ptr<BattleOpponentAI> enemy;
};

struct PartyInfo {
    // The items are those of the bag in use, not a copy.
    PartyInfo(KibboList kibboDatas, ItemCounts* items, std::shared_ptr<KibboData> selectedKibboData, bool forceSwitch)
        : kibboDatas(std::move(kibboDatas)), startingKibboData(selectedKibboData),
          selectedKibboData(std::move(selectedKibboData)), forceSwitch(forceSwitch), items(items) {}
    KibboList kibboDatas;
    std::shared_ptr<KibboData> startingKibboData, selectedKibboData;
    bool forceSwitch;
    std::shared_ptr<BattleMove> switchMove;
    ItemCounts* items = nullptr;
};

struct KibboStatsInfo {
    std::shared_ptr<KibboData> selectedKibboData;
    bool hideReleaseBtn = false;
};

struct KibbodexEntryInfo {
    std::string selectedKibboID;
};

struct StorageDecksInfo : KibboListInfo {
    int editDeckIndex = -1;
};

enum class eStorageBootcampSortyBy : std::int32_t { NONE, NAME, LEVEL, TYPE };

struct StorageBootcampInfo {
    int selectedBootcampIndex = -1;
    std::shared_ptr<KibboData> selectedKibboData;
    eStorageBootcampSortyBy sortBy = eStorageBootcampSortyBy::LEVEL;
    bool sortByAscending = false;
};

enum class eBagFromState : std::int32_t { NONE, WORLD, BATTLE, CRAFT, QUEST };

struct BagInfo {
    KibboList kibboDatas;
    ItemCounts* items = nullptr;
    eBagFromState fromState = eBagFromState::NONE;
    Ref<QuestGiverNode> questGiverNode;     // set while the player chooses an item for it
    std::optional<std::string> selectedID;  // the item chosen, written by the bag
};

struct RewardInfo : StateInfo {
    RewardInfo(RewardList rewards, bool isSubstitutable, eStateOrigin origin, std::string gachaProductId = {},
               eCampaignLocationType locationOverride = eCampaignLocationType::NONE);
    RewardList rewards;
    bool isSubstitutable;
    std::string gachaProductId;
    eCampaignLocationType location;
    bool hasAlreadyGiven = false;  // the screen only shows what the profile has got already
};

struct LabsInfo {
    std::shared_ptr<KibboData> selectedKibboData;
};

struct TournamentSetUpInfo {
    TournamentSetUpInfo(std::string tournamentID, std::string eventID);
    std::string tournamentID, eventID, shortEventID;
    KibboSort::SortType sortBy = KibboSort::SortType::Level;
    bool sortByAscending = false, unlockSecondaryTournamentOrganiserDialogue = false;
};

struct MainMenuInfo {
    bool openGooglePlayAuthentication = false;
};

struct TutorialInfo {
    bool hasStartedExitDimensionFtue = false;
};

struct KibboCompareInfo {
    std::shared_ptr<KibboData> kibboA, kibboB;
    KibboList GetKibboDatas() const { return {kibboA, kibboB}; }
};

struct TelemetryInfo {
    std::string notificationPopupSource = "other", permitAmountChangeReason = "other";
};

struct VideoRewardGlimmetInfo {
    std::shared_ptr<VideoRewardData> data;
};

class SharedStatInfo {
public:
    static inline Slot<ConsentInfo> consentInfo;
    static inline Slot<AssetBundleInfo> assetBundleInfo;
    static inline Slot<WorldInfo> worldInfo;
    static inline Slot<BattleInfo> battleInfo;
    static inline Slot<PartyInfo> partyInfo;
    static inline Slot<KibboStatsInfo> kibboStatsInfo;
    static inline Slot<KibbodexEntryInfo> kibbodexEntryInfo;
    static inline Slot<StorageDecksInfo> storageDecksInfo;
    static inline Slot<StorageBootcampInfo> storageBootcampInfo;
    static inline Slot<BagInfo> bagInfo;
    static inline Slot<RewardInfo> rewardInfo;
    static inline Slot<LabsInfo> labsInfo;
    static inline Slot<TournamentSetUpInfo> tournamentSetUpInfo;
    static inline Slot<MainMenuInfo> mainMenuInfo;
    static inline Slot<TutorialInfo> tutorialInfo;
    static inline Slot<KibboCompareInfo> kibboCompareInfo;
    static inline Slot<TelemetryInfo> telemetryInfo = std::make_shared<TelemetryInfo>();
    static inline Slot<VideoRewardGlimmetInfo> videoRewardGlimmetInfo;
    static inline std::string storyIDToLoad;  // the story that StoryState plays next

    static bool IsInHub();

    // For the start of the campaign.
    static void SetUp();
    // For a change of game mode. The last comparison and the telemetry stay.
    static void ResetAll();
};
