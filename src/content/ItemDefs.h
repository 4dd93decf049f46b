#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "content/ItemCounts.h"
#include "content/ItemOutcome.h"
#include "content/KibboData.h"
#include "content/PlayerView.h"
#include "content/ProductContentData.h"
#include "content/text/LocalizedText.h"

// Which items to choose from.
struct ItemIDListParams {
    std::optional<std::vector<std::string>> overrideStartingIds;  // instead of the whole table
    std::optional<std::vector<std::string>> excludeList;
    eItemType definedType = eItemType::ALL;
    bool isGacha = false;
    bool rewardBadgeLock = false;    // only what the player's badges allow as a reward
    bool purchaseBadgeLock = false;  // only what they allow to buy
    bool rarityCheck = false;        // rare items only now and then
};

// What decides whether an item would do anything for a creature.
struct ItemTarget {
    bool isFainted = false, isUnhurt = false, isPoisoned = false, isParalysed = false;
    bool hasAllUses = false;  // of its attacks
};

// The items of the campaign: what they cost, what they do to a creature, and how many the bag takes.
class ItemDefs {
public:
    static constexpr std::string_view kCaptureSuccessAnimationID = "CaptureSuccess";
    static constexpr std::string_view kCaptureFailedAnimationID = "CaptureFailed";
    static constexpr std::string_view kCoinAssetID = "ItemCoin";
    static constexpr std::string_view kCouponAssetID = "ItemCoupon";
    static constexpr std::string_view kTournamentTicketAssetID = "ItemTournamentTicket";
    static constexpr std::string_view kPortalDeviceAssetID = "ItemPortalDevice";
    static constexpr std::string_view kKibboChipID = "ItemKibboChip";
    static constexpr std::string_view kSeriumID = "ItemSerum";
    static constexpr std::string_view kGreatSeriumID = "ItemGreatSerum";
    static constexpr std::string_view kPureSeriumID = "ItemPureSerum";
    static constexpr std::string_view kVitrolixID = "ItemVitrolix";
    static constexpr std::string_view kPureVitrolixID = "ItemVitrolixPure";
    static constexpr std::string_view kPoisonCureID = "ItemPoisonCure";
    static constexpr std::string_view kParalysisCureID = "ItemParalysisCure";
    static constexpr std::string_view kFullRecoverID = "ItemFullRecover";
    static constexpr std::string_view kMrGlimmetID = "ItemMrGlimmet";
    static constexpr std::string_view kPostwickID = "ItemPostwick";

    static constexpr std::string_view kEffectTypeCapture = "Capture";
    static constexpr std::string_view kEffectTypeRestoreHP = "RestoreHP";
    static constexpr std::string_view kEffectTypeDamageHP = "DamageHP";
    static constexpr std::string_view kEffectTypeCure = "Cure";
    static constexpr std::string_view kEffectTypeRestorePP = "RestorePP";
    static constexpr std::string_view kEffectTypeRevive = "Revive";
    static constexpr std::string_view kEffectTypeStatIncrease = "StatIncrease";
    static constexpr std::string_view kEffectTypePortal = "Portal";
    static constexpr std::string_view kEffectTypeLifestealHP = "LifestealHP";  // only online, as is the next
    static constexpr std::string_view kEffectFDA = "FDAItem";
    static constexpr float kCouponChance = 0.05f;

    static void SetUp();
    static void Remove();

    static int idCount();
    static bool IsIDActive(std::string_view id);
    static std::optional<std::string> GetID(int index);

    static std::string AssetID(std::string_view id);
    static eItemType Type(std::string_view id);
    static int Cost(std::string_view id);
    static int DisplayOrder(std::string_view id);
    static int PurchaseBadgeReq(std::string_view id);
    // The most that the bag holds of it.
    static int BagLimit(std::string_view id);
    static int RewardBadgeReq(std::string_view id);
    static int Rarity(std::string_view id);
    static bool IncludeInGacha(std::string_view id);
    static std::string EffectType(std::string_view id);
    static float EffectValue(std::string_view id);
    static std::string EffectStatType(std::string_view id);
    static bool UsableInWorld(std::string_view id);
    static bool UsableInCraft(std::string_view id);
    static bool UsableInBattle(std::string_view id);
    static bool UseOnSelf(std::string_view id);
    static std::string AttackerAnimation(std::string_view id);
    static std::string DefenderAnimation(std::string_view id);
    // The price in a tournament.
    static int BattlePoints(std::string_view id);
    static std::optional<std::string> Name(std::string_view id);
    static std::optional<std::string> Description(std::string_view id);

    static std::vector<std::string> GetIDs(const ItemIDListParams& params);
    // Drops the excluded items from the choice, unless nothing else is left; then it forgets the exclusions.
    static std::optional<std::string> GetRandomID(ItemIDListParams& params);
    static std::vector<std::string> GetItemsOfType(eItemType type, const ItemCounts& items);

    // Why an item of this kind would do nothing; null if it would do something. The same in both game modes.
    static const LocalizedText* Refusal(std::string_view effectType, std::string_view stat, const ItemTarget& target);
    // Whether a bag may suggest items of this kind. The others are rare or change things for good: players choose them.
    static bool IsEveryday(std::string_view effectType);
    // Whether the item would do anything for the creature; if not, the text says why.
    static bool CheckCanApplyItemToKibbo(std::string_view itemID, const KibboData& kibboData,
                                         std::optional<std::string>& resultText);
    // Uses the item, on the opponent if it is made for that, and takes it out of the bag if it worked. Captures use it
    // up in any case.
    static ItemOutcome ApplyItemToKibbo(std::string_view itemID, ItemCounts& itemsList, KibboData& usingKibboData,
                                        KibboData* defendingKibboData);

    static int ItemsIndividualCount(std::string_view itemID, eCampaignLocationType location);
    // How many of the offered items there is room for.
    static int ItemsObtainableCount(std::string_view itemID, int amount, eCampaignLocationType location);
    // Puts items in the bag, as far as there is room, and answers how many.
    static int ObtainItem(std::string_view itemID, int amountOffered, eCampaignLocationType location);
    // Buys one; the text says why not.
    static std::optional<std::string> PurchaseItem(std::string_view itemID, eCampaignLocationType location);
    static void RemoveItem(std::string_view itemID, eCampaignLocationType location);
    static void RemoveItem(std::string_view itemID, int count, eCampaignLocationType location);

    // What a trainer without items of its own brings along.
    static ItemCounts GetBalancedTrainerItems();

private:
    static void TakeOut(ItemCounts& items, std::string_view itemID, int count);
};
