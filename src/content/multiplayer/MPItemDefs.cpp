/*
 * Answers questions about online items from one static table, looked up by item id, and puts the
 * rules of the game on top. The plain getters read a single column at each call and keep nothing.
 * The lists, the bag limit and the check before use are built from those getters, so a changed
 * column reaches them too. Names and descriptions come from the localized texts instead. For a
 * used item, the table's effect is joined with the result that the caller passes in, and
 * ItemOutcome turns both into a sentence.
 */
#include "content/multiplayer/MPItemDefs.h"

#include "content/DefinitionTable.h"
#include "content/ItemDefs.h"
#include "content/MPAnimeFTUEDefs.h"
#include "content/MPOpponentKibboData.h"
#include "content/multiplayer/MPAttackDefs.h"
#include "content/multiplayer/MPKibboDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"

// The getters below ask by the left-hand names, and text alone ties the two together: whoever
// renames a key here must rename it in its getter. Some getters also read keys that aren't listed
// here, such as "cost" and "store_level".
static DefinitionTable items("ItemInfo", DefinitionTable::kMultiplayer, "item_id",
                             {{"asset_id", "assetid"},
                              {"type", "type"},
                              {"sortorder", "displayorder"},
                              {"effect_type", "effecttype"},
                              {"effect_stat", "effectstattype"},
                              {"use_world", "usableinworld"},
                              {"use_craft", "usableincraft"},
                              {"use_battle", "usableinbattle"},
                              {"use_self", "useonself"},
                              {"attacker_animation", "attackeranimation"},
                              {"defender_animation", "defenderanimation"}});

void MPItemDefs::SetUp() { items.SetUp(); }
void MPItemDefs::Remove() { items.Remove(); }

bool MPItemDefs::Contains(std::string_view id) { return items.Contains(id); }
std::string MPItemDefs::AssetID(std::string_view id) { return items.Text(id, "asset_id"); }
int MPItemDefs::Cost(std::string_view id) { return items.Int(id, "cost"); }
int MPItemDefs::MPPremiumCost(std::string_view id) { return items.Int(id, "mp_premium_cost"); }

eMPItemType MPItemDefs::Type(std::string_view id) { return items.Enum<eMPItemType>(id, "type"); }
int MPItemDefs::DisplayOrder(std::string_view id) { return items.Int(id, "sortorder"); }
std::string MPItemDefs::EffectType(std::string_view id) { return items.Text(id, "effect_type"); }
std::string MPItemDefs::EffectStatType(std::string_view id) { return items.Text(id, "effect_stat"); }
bool MPItemDefs::UsableInWorld(std::string_view id) { return items.Bool(id, "use_world"); }
bool MPItemDefs::UsableInCraft(std::string_view id) { return items.Bool(id, "use_craft"); }
bool MPItemDefs::UsableInBattle(std::string_view id) { return items.Bool(id, "use_battle"); }
bool MPItemDefs::UseOnSelf(std::string_view id) { return items.Bool(id, "use_self"); }
bool MPItemDefs::UseOnAccount(std::string_view id) { return items.Bool(id, "use_account"); }
std::string MPItemDefs::AttackerAnimation(std::string_view id) { return items.Text(id, "attacker_animation"); }
std::string MPItemDefs::DefenderAnimation(std::string_view id) { return items.Text(id, "defender_animation"); }
int MPItemDefs::PlayerLevel(std::string_view id) { return items.Int(id, "store_level"); }

std::optional<std::string> MPItemDefs::Name(std::string_view id) {
    return LocalizationDefs::GetLocalizedString(eGooglePage::Item, id, "name");
}

std::optional<std::string> MPItemDefs::Description(std::string_view id) {
    return LocalizationDefs::GetLocalizedString(eGooglePage::Item, id, "description");
}

// Since 0 stands for no limit, a caller has to test for it before comparing a count. Coupons and
// the items of the FTUE give 0, anything else gives 10.
int MPItemDefs::GetBagLimit(std::string_view id) {
    const auto forQuests = MPAnimeFTUEDefs::GetAnimeFTUEItemIDs();
    const bool isEndless = id == kCouponAssetID || std::ranges::find(forQuests, id) != forQuests.end();
    return isEndless ? 0 : kMaxIndividualItemCountInBag;
}

// An item that isn't in the bag counts as 0, and asking doesn't add an entry for it.
int MPItemDefs::ItemsIndividualCount(const ItemCounts& items, std::string_view id) {
    const auto found = items.find(id);
    return found == items.end() ? 0 : found->second;
}

// The parameter hides the table of the same name, but Contains and Type still ask the table.
// Contains comes first so that ids without a definition are skipped. Counts aren't looked at, and
// two items with display order 3 both stay in the list.
std::multimap<int, std::string> MPItemDefs::GetOrderedListOfItems(const ItemCounts& items, eMPItemType type) {
    std::multimap<int, std::string> ordered;
    for (const auto& [id, count] : items)
        if (Contains(id) && Type(id) == type) ordered.emplace(DisplayOrder(id), id);
    return ordered;
}

// For level 5 this lists what has a store level from 0 to 5; -1 and 6 stay out. Parts are left out
// whatever their level.
std::multimap<int, std::string> MPItemDefs::GetPurchaseableItems(int forPlayerLevel) {
    std::multimap<int, std::string> ordered;
    for (const std::string& id : items.Ids())
        if (Type(id) == eMPItemType::ITEM && PlayerLevel(id) >= 0 && PlayerLevel(id) <= forPlayerLevel)
            ordered.emplace(DisplayOrder(id), id);
    return ordered;
}

// ---- Using them

static int GetTotalUses(const MPOpponentKibboData& kibbo) {
    // Adds up the full uses of the attacks as defined, not what remains of them: two attacks with
    // a pp of 10 and 15 give 25. An attack without a definition adds nothing.
    int uses = 0;
    for (const auto& [position, attack] : kibbo.attacks)
        if (const AttackData* data = MPAttackDefs::GetData(attack.id)) uses += data->pp;
    return uses;
}

bool MPItemDefs::CanItemBeApplyedToKibbo(std::string_view itemID, const MPOpponentKibboData& kibbo,
                                         std::optional<std::string>& resultText) {
    // The flags go by position: fainted, full health, poisoned, paralysed, all uses left. With 30
    // of 30 hp the second is true; with 24 of 25 uses left the last is false.
    const LocalizedText* refusal =
        ItemDefs::Refusal(EffectType(itemID), EffectStatType(itemID),
                          {kibbo.isFainted(), kibbo.hp >= kibbo.hpStat, kibbo.isPoisoned, kibbo.isParalysed,
                           kibbo.GetTotalRemainingPP() >= GetTotalUses(kibbo)});
    // The text is set in both cases, so one left from an earlier call is cleared when the item can
    // be used. The answer depends on the refusal itself, so it stays false even if its text is
    // missing.
    resultText = refusal ? (*refusal)() : std::nullopt;
    return !refusal;
}

ItemOutcome MPItemDefs::OutcomeOf(std::string_view itemID, bool isSuccess, int itemEffectValue) {
    return {EffectType(itemID), EffectStatType(itemID), isSuccess, itemEffectValue};
}

// Both Kibbo ids are species ids here, since the names are looked up in MPKibboDefs.
std::optional<std::string> MPItemDefs::GetItemUsedResultText(std::string_view itemID, bool isSuccess,
                                                             int itemEffectValue, std::string_view attackerKibboID,
                                                             std::string_view defenderKibboID,
                                                             std::string_view userPronounYours) {
    return OutcomeOf(itemID, isSuccess, itemEffectValue)
        .Text(std::string(userPronounYours), MPKibboDefs::Name(attackerKibboID), MPKibboDefs::Name(defenderKibboID));
}
