#pragma once

#include <map>
#include <optional>
#include <string>

#include "content/MPBramblevoxFTUEDefs.h"
#include "content/MPTradeOfferData.h"
#include "profile/SaveDataBase.h"
#include "profile/format/UtcDate.h"

// What this device remembers of the player's multiplayer account. The game itself lives at the server.
struct MultiplayerSaveData : SaveDataBase {
    MultiplayerSaveData() : SaveDataBase(15) {}

    double multiplayerGameTime = 0;       // seconds played
    std::optional<std::string> secretID;  // signs in; only the credential store keeps it, never a file
    std::optional<std::string> username;
    std::optional<std::string> userID;          // at the server
    std::optional<std::string> playerAvatarID;  // none: not chosen yet
    std::string lastWorldId = "1";              // the dimension joined last
    bool spTutorialComplete = false;            // the campaign tutorial counts as done
    bool seenXpTutorial = false;
    bool seenXpMultiplierTutorial = false;
    std::optional<std::string> lastServerMessageId;  // shown already
    bool seenModeSwitchIntro = false;
    std::map<std::string, int, std::less<>> leaderboardEventPositions;
    std::string raidEventId;  // the current raid's
    int raidBattleCount = 0;  // in that one
    int raidBattleDamage = 0;
    std::string RaidBossShardId = "UNKNOWN";
    int RaidBossTierId = -1;  // -1: none
    int lastKnownPermitCount = 0;

    // Hints of the raid boss.
    bool hasCompletedRaidBossPostBattleFtue = false;
    bool hasCompletedRaidBossEventAlertFtue = false;
    bool hasCompletedRaidBossBattleFtue = false;
    bool hasCompletedRaidBossDimensionFtue = false;
    bool hasCompletedRaidBossInitialPermitFtue = false;
    bool hasCompletedRaidBossMorePermitsFtue = false;

    double lastPlayerFastShoesTelemetrySent = 0;  // server time; reported once a day

    // Hints of the arena.
    bool hasCompletedArenaBuildingNavigationFtue = false;
    bool hasCompletedAFirstEnterArenaFtue = false;
    bool hasCompletedArenaEditTeamFtue = false;
    bool hasCompletedArenaStartBattleFtue = false;
    bool hasCompletedNotFullTeamBattleFtue = false;
    bool hasCompletedKibboPadFtue = false;
    bool hasCompletedTutorialBattleFtue = false;
    bool hasCompletedAfterBattleFtue = false;

    int arenaFame = -1;  // -1: not known yet
    int arenaRank = -1;
    std::optional<std::string> arenaId;
    int eloWhenLastClosedArena = 0;
    int eloWhenLastOpenedArena = 0;
    std::optional<std::string> ftueArenaId;
    std::map<std::string, bool, std::less<>> seenChallenges;
    bool seenShiny = false;
    std::map<std::string, MPTradeOfferData, std::less<>> trade_offer_made_ids;

    // Hints of trading.
    bool hasPlayerCompletedTradingFtue = false;
    bool hasPlayerCompletedEnterTradeFTUE = false;
    bool hasPlayerCompletedTradeScreenPart1 = false;
    bool hasPlayerCompletedTradeScreenPart2 = false;
    bool hasPlayerCompletedEnterBrowseFTUE = false;
    bool hasPlayerCompletedBrowseScreenFTUE = false;
    bool hasPlayerCompletedNoTradeableKibboiesFTUE = false;
    bool hasPlayerCompletedTradeScreenPipFTUE = false;

    double zoraSaleLastSeenPopup = 0;  // server time before which it stays away

    // Hints of Zora's sale.
    bool hasPlayerCompletedZoraSaleBuildupFTUE = false;
    bool hasPlayerCompletedZoraSaleActiveFTUE = false;
    bool hasPlayerStartedZoraSaleActiveFTUE = false;
    bool hasPlayerCompletedZoraSaleActiveButtonFTUE = false;
    bool hasPlayerCompletedZoraSaleButtonPopupFTUE = false;
    bool hasPlayerCompletedZoraSaleShopBattleFTUE = false;
    bool hasPlayerStartedZoraSaleBuildupFTUE = false;

    std::string MovingKibbosModeId = "UNKNOWN";
    std::string MovingKibbosShardId = "UNKNOWN";
    std::string MovingKibbosEventId = "UNKNOWN";

    // Hints of the roaming creatures.
    bool hasPlayerSeenMovingKibbosMPBPopup = false;
    bool hasPlayerSeenPrePurchaseMovingKibbosFTUE = false;
    bool hasPlayerSeenPostPurchaseMovingKibbosFTUE = false;

    // Hints of the storage upgrade.
    bool hasPlayerFirstSeenStorageUpgradeFTUE = true;
    bool hasPlayerReceivedQuestStorageUpgradeFTUE = true;
    bool hasPlayerCompletedStorageUpgradeFTUE = true;

    // Hints of the dimensions.
    bool hasPlayerSeenNotInDudadavidPopup_DimensionsFTUE1 = false;
    bool hasPlayerSeenDudadavidPopup_DimensionsFTUE2 = false;
    bool hasPlayerSpokenToDimensionsZorv_DimensionsFTUE3 = false;
    bool hasPlayerSeenDimensionSelectMenuFTUE_DimensionsFTUE4 = false;

    // Newcomers' tutorials of single dimensions.
    bool hasCompletedAnimeFTUEPart1 = false;
    bool hasCompletedAnimeFTUEPart2 = false;
    bool hasCompletedAnimeFTUEPart3 = false;
    bool hasCompletedAnimeFTUEPart4 = false;
    bool hasCompletedAnimeFTUEPart5 = false;
    bool hasCompletedAnimeFTUEPart6 = false;
    bool hasCompletedAnimeFTUEPart7 = false;
    bool hasCompletedGutterGladeFTUEPart3 = false;
    bool hasCompletedGutterGladeFTUEPart6 = false;
    bool hasCompletedGutterGladeFTUEPart9 = false;
    bool hasCompletedBramblevoxFTUEPart1 = false;
    bool hasCompletedBramblevoxFTUEPart2 = false;
    bool hasCompletedBramblevoxFTUEPart3 = false;
    bool hasCompletedBramblevoxFTUEPart4 = false;

    std::map<MPBramblevoxFTUEDefs::PointOfInterestType, bool> areBramblevoxPOIsInteractedWith =
        MPBramblevoxFTUEDefs::GetDefaultPOICompletedLUT();
    UtcDate shinyPotionEndDateTimeUTC;
    bool hasSeenShinyPotionFTUE = false;
    std::optional<std::string> attacksToLearn;  // as the server told them, until the player has decided
    // The last registration that has no answer yet. Who tries that name again, also after a new start, may have got it
    // already.
    std::string registeringName, registeringRequestId;

    // Whether the account can sign in.
    bool HasSaveData() const { return username && secretID; }
    // Whether there is one. Its secret may be out of reach for now: nobody may register over it.
    bool HasAccount() const { return username || secretID; }
    // Whether the player takes part in the roaming creatures' event that is active now, if any.
    bool PlayerInMovingKibbosEvent(const std::optional<std::string>& activeEventId) const;

    // What was counted in an earlier raid is over.
    void BeginRaid(const std::string& eventId, const std::string& shardId);

    // Each lets the player see something again.
    void SetDefaultRaidBossFtue();
    void SetDefaultArenaFtue();
    void ResetTradeFTUE();
    void ResetZoraSaleFTUE();
    void SetDefaultMovingKibbosFTUE();
    void ResetStorageFTUE();
    void ResetGeneralDimensionFTUE();
    void ResetAnimeFTUE();
    void ResetGutterGladeFTUE();
    void ResetBramblevoxFTUE();
    void ResetSeenChallenges() { seenChallenges.clear(); }

protected:
    void UpdateToVersion(int version) override;
};
