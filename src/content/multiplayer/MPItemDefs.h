#pragma once

#include <map>
#include <optional>
#include <string>
#include <string_view>

#include "content/ItemCounts.h"
#include "content/ItemOutcome.h"

struct MPOpponentKibboData;

enum class eMPItemType { ALL, ITEM, PART };

// The items of the online worlds. The server sells, uses and crafts them; the game asks here what it may offer and what
// to say.
class MPItemDefs {
public:
    static constexpr std::string_view kCoinAssetID = "ItemCoinMP";
    static constexpr std::string_view kCouponAssetID = "ItemCouponMP";
    static constexpr std::string_view kKibboChipID = "ItemKibboChip";
    static constexpr std::string_view kPoisonCureID = "ItemPoisonCure";
    static constexpr std::string_view kParalysisCureID = "ItemParalysisCure";
    static constexpr std::string_view kMrGlimmetID = "ItemMrGlimmet";
    static constexpr std::string_view kShinyPotionID = "ItemShinyPotion";
    static constexpr int kMaxIndividualItemCountInBag = 10;

    static void SetUp();
    static void Remove();

    static bool Contains(std::string_view id);
    static std::string AssetID(std::string_view id);
    static eMPItemType Type(std::string_view id);
    static std::optional<std::string> Name(std::string_view id);
    static std::optional<std::string> Description(std::string_view id);
    static int Cost(std::string_view id);           // in coins
    static int MPPremiumCost(std::string_view id);  // in coupons; an item with both prices costs both
    static int DisplayOrder(std::string_view id);
    static std::string EffectType(std::string_view id);
    static std::string EffectStatType(std::string_view id);
    static bool UsableInWorld(std::string_view id);
    static bool UsableInCraft(std::string_view id);
    static bool UsableInBattle(std::string_view id);
    static bool UseOnSelf(std::string_view id);  // on one of the player's own Kibbos
    static bool UseOnAccount(std::string_view id);
    static std::string AttackerAnimation(std::string_view id);
    static std::string DefenderAnimation(std::string_view id);
    // The player's level from which the shop has it; negative: never.
    static int PlayerLevel(std::string_view id);
    // The most that the bag holds of it; 0: any number.
    static int GetBagLimit(std::string_view id);
    static int ItemsIndividualCount(const ItemCounts& items, std::string_view id);

    // By display order, which several may share.
    static std::multimap<int, std::string> GetOrderedListOfItems(const ItemCounts& items, eMPItemType type);
    static std::multimap<int, std::string> GetPurchaseableItems(int forPlayerLevel);

    // Whether the item would do anything for the Kibbo; if not, the text says why.
    static bool CanItemBeApplyedToKibbo(std::string_view itemID, const MPOpponentKibboData& kibbo,
                                        std::optional<std::string>& resultText);
    // What the server tells of an item that was used. The value is that of the outcome.
    static ItemOutcome OutcomeOf(std::string_view itemID, bool isSuccess, int itemEffectValue);
    // What to say once the item has been used, if anything. The Kibbos are named by their species.
    static std::optional<std::string> GetItemUsedResultText(std::string_view itemID, bool isSuccess, int itemEffectValue,
                                                            std::string_view attackerKibboID,
                                                            std::string_view defenderKibboID,
                                                            std::string_view userPronounYours);
};
