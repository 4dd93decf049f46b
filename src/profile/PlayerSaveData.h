#pragma once

#include <map>
#include <optional>
#include <string>
#include <vector>

#include "content/ItemCounts.h"
#include "content/KibboData.h"
#include "profile/PromoPackOfferData.h"
#include "profile/QuestCompleteData.h"
#include "profile/SaveDataBase.h"

// The player's campaign: everything that was won, caught, met and seen. Read and change it through PlayerDefs where
// that has an operation for it, and save afterwards. Ids are those of the definition tables, times server seconds since
// 1970.
struct PlayerSaveData : SaveDataBase {
    PlayerSaveData();

    double campaignGameTime = 0;  // seconds played
    int dimensionCount = 0;       // generated worlds built so far
    std::optional<std::string> assetID;  // the avatar, in old records
    std::string playerAvatarID = "AvatarZorvDefault";
    std::vector<std::string> boughtPlayerAvatarIDs{"AvatarZorvDefault"};
    std::vector<std::string> storiesSeen;
    std::optional<std::string> notificationAlertID;
    std::vector<std::string> seenKibboies;    // species
    std::vector<std::string> caughtKibboies;  // species

    // Every owned creature is either in the party or in storage. Decks and training camps name creatures by their guid.
    KibboList partyKibboies;
    std::vector<std::vector<std::string>> kibboDecks = std::vector<std::vector<std::string>>(9);
    int currentKibboDeckIndex = 0;  // the deck that forms the party
    KibboList storageKibboies;

    int coins = 0;
    int coupons = 0;
    ItemCounts items;
    std::vector<int> badges;
    std::vector<std::string> trophies;
    int trainersDefeated = 0;
    ItemCounts trainersBeaten;  // how often each lost
    bool knowsHurry = false;    // has made a battle run
    int councilMembersDefeated = 0;
    std::vector<std::string> activeQuests;
    std::vector<QuestCompleteData> completedQuests;
    std::vector<std::string> lastGymLeaderIDs;       // oldest first
    std::vector<std::string> lastSegmentedWorldIDs;  // oldest first
    std::string lastNormalWorldID = "Zenhold";
    std::string lastNormalWorldEntranceID = "ZenholdPortal";

    // Of three training camps and three investments: when each began, -1 if idle, 0 if its result waits.
    std::vector<std::vector<std::string>> bootcampKibboies = std::vector<std::vector<std::string>>(3);
    std::vector<double> bootcampTimestamps{-1, -1, -1};
    std::vector<double> investmentTimestamps{-1, -1, -1};

    std::optional<std::map<ePromoPackType, PromoPackOfferData>> promoPackOffers;  // in old records
    std::map<std::string, PromoPackOfferData, std::less<>> promoPackOffersData;  // the starter pack from the beginning
    std::map<std::string, double, std::less<>> adInsentiveCooldown;  // when each advert may be offered again

    bool hasPlayerMovedBefore = false;
    double notificationsLastPromptedBootCamp = 0;
    double notificationsLastPromptedInvestment = 0;
    double notificationsLastPromptedKibboGames = 0;
    double notificationsLastPromptedCapture = 0;
    int notificationPromptCount = 0;
    bool hasPlayerCompletedSPFtue = false;  // the campaign's tutorial
    bool hasPlayerCompletedSPModeSwitchFtue = false;
    bool hasPlayerCompletedMPModeSwitchFtue = false;
    bool hasPlayerCompletedFastShoesFtue = false;
    double lastPlayerFastShoesTelemetrySent = 0;
    bool hasPlayerCompletedExitDimensionFtue = false;
    bool doesPlayerRequireCraftingFtue = false;
    bool hasPlayerCompletedStorageFtue = false;
    std::map<std::string, AnyValue, std::less<>> brazePropeties;  // what the messaging service was last told
    int decksOwned = 9;
    bool hasPlayerCompletedShinyFtue = false;
    bool hasPlayerOpenedGatchaMenuFTUE = false;
    bool hasPlayerPurchasedGatchaMenuFTUE = false;
    bool hasPlayerSeenFinalGatchaMenuFTUE = false;
    bool hasPlayerKibboChipsHasInteractedFTUE = false;
    bool hasPlayerKibboChipsNotifedFTUE = false;
    bool hasPlayerKibboChipsCompleteFTUE = false;
    bool hasPlayerKibboChipsRewaredFTUE = false;
    int maxKibboInStorage = 750;
    int numPurchasedSlots = 0;
    bool hasPlayerFirstSeenStorageUpgradeFTUE = true;
    bool hasPlayerReceivedQuestStorageUpgradeFTUE = false;
    bool hasPlayerCompletedStorageUpgradeFTUE = true;
    std::vector<std::string> lessonsDue;  // "KIBBO'S GUID ATTACK": the player hasn't decided yet what makes room for it
    // What was said of promotions whose products are being paid, by the products' names at the store.
    std::map<std::string, AnyValue, std::less<>> promotionsPaid;
    std::vector<std::string> newsRead;     // notes that the world has shown to the end
    std::vector<std::string> ordersGiven;  // whose contents are in this record while the store doesn't know yet

    int currentTotalKibboCount() const { return static_cast<int>(partyKibboies.size() + storageKibboies.size()); }

    // Each lets the player see a group of hints again.
    void ResetStorageFTUE();
    void ResetKibboChipsFTUE();
    void ResetGatchaFTUE();

protected:
    void UpdateToVersion(int version) override;

private:
    void UpdateToVersion3();
    void UpdateToVersion5();
    void UpdateToVersion6();
    void UpdateToVersion7();
    void UpdateToVersion11();
    void UpdateToVersion13();
    void UpdateToVersion15();
    void UpdateToVersion16();
    void SetStorageFtueSeen();
};
