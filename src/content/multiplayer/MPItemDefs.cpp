#include "content/multiplayer/MPItemDefs.h"

#include "content/DefinitionTable.h"
#include "content/ItemDefs.h"
#include "content/KibboDefs.h"
#include "content/MPAnimeFTUEDefs.h"
#include "content/MPOpponentKibboData.h"
#include "content/multiplayer/MPAttackDefs.h"
#include "content/multiplayer/MPKibboDefs.h"
#include "content/text/LocalNumbers.h"
#include "content/text/MPTextDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"

static DefinitionTable items("ItemInfo", DefinitionTable::kMultiplayer, "item_id");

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

int MPItemDefs::GetBagLimit(std::string_view id) {
    const auto forQuests = MPAnimeFTUEDefs::GetAnimeFTUEItemIDs();
    const bool isEndless = id == kCouponAssetID || std::ranges::find(forQuests, id) != forQuests.end();
    return isEndless ? 0 : kMaxIndividualItemCountInBag;
}

int MPItemDefs::ItemsIndividualCount(const ItemCounts& items, std::string_view id) {
    const auto found = items.find(id);
    return found == items.end() ? 0 : found->second;
}

std::map<int, std::string> MPItemDefs::GetOrderedListOfItems(const ItemCounts& items, eMPItemType type) {
    std::map<int, std::string> ordered;
    for (const auto& [id, count] : items)
        if (Contains(id) && Type(id) == type) ordered.emplace(DisplayOrder(id), id);
    return ordered;
}

std::map<int, std::string> MPItemDefs::GetPurchaseableItems(int forPlayerLevel) {
    std::map<int, std::string> ordered;
    for (const std::string& id : items.Ids())
        if (Type(id) == eMPItemType::ITEM && PlayerLevel(id) >= 0 && PlayerLevel(id) <= forPlayerLevel)
            ordered.emplace(DisplayOrder(id), id);
    return ordered;
}

// ---- Using them

static int GetTotalUses(const MPOpponentKibboData& kibbo) {
    int uses = 0;
    for (const auto& [position, attack] : kibbo.attacks)
        if (const AttackData* data = MPAttackDefs::GetData(attack.id)) uses += data->pp;
    return uses;
}

bool MPItemDefs::CanItemBeApplyedToKibbo(std::string_view itemID, const MPOpponentKibboData& kibbo,
                                         std::optional<std::string>& resultText) {
    const LocalizedText* refusal =
        ItemDefs::Refusal(EffectType(itemID), EffectStatType(itemID),
                          {kibbo.isFainted(), kibbo.hp >= kibbo.hpStat, kibbo.isPoisoned, kibbo.isParalysed,
                           kibbo.GetTotalRemainingPP() >= GetTotalUses(kibbo)});
    resultText = refusal ? (*refusal)() : std::nullopt;
    return !refusal;
}

std::optional<std::string> MPItemDefs::GetItemUsedResultText(std::string_view itemID, bool isSuccess, int value,
                                                             std::string_view attackerKibboID,
                                                             std::string_view defenderKibboID,
                                                             std::string_view pronoun) {
    const std::string kind = EffectType(itemID), stat = EffectStatType(itemID);
    const auto kibbo = MPKibboDefs::Name(attackerKibboID);
    if (kind == kEffectTypeLifestealHP)
        return Format(TextDefs::ITEM_LIFESTEAL_HP(), pronoun, kibbo, value, MPKibboDefs::Name(defenderKibboID));
    if (kind == ItemDefs::kEffectTypeRestoreHP) return Format(TextDefs::ITEM_APPLY_HP(), pronoun, kibbo, value);
    if (kind == ItemDefs::kEffectTypeRestorePP)
        return Format(TextDefs::ITEM_APPLY_PP(), pronoun, kibbo, Percentage(value));
    if (kind == ItemDefs::kEffectTypeRevive) return Format(TextDefs::ITEM_APPLY_REVIVE(), pronoun, kibbo, value);
    if (kind == ItemDefs::kEffectTypeCure) {
        if (stat == KibboDefs::kStatIDAll) return Format(TextDefs::ITEM_APPLY_CURE_FULL(), pronoun, kibbo);
        if (stat == KibboDefs::kStatIDPoison) return Format(TextDefs::ITEM_APPLY_POISONED(), pronoun, kibbo);
        if (stat == KibboDefs::kStatIDParalysis) return Format(TextDefs::ITEM_APPLY_PARALYSED(), pronoun, kibbo);
    }
    if (kind != ItemDefs::kEffectTypeStatIncrease) return {};
    if (stat == KibboDefs::kStatIDLevel)
        return isSuccess ? Format(TextDefs::BATTLE_REWARD_LEVEL(), pronoun, kibbo, value)
                         : Format(TextDefs::KIBBO_MAX_LEVEL_REACHED(), kibbo);
    if (value < 1) return MPTextDefs::MP_ITEM_APPLY_STAT_FAIL();
    return Format(TextDefs::ITEM_APPLY_STAT_INCREASE(), pronoun, kibbo, TextDefs::GetKibboStatTextForType(stat));
}
