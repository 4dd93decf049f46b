/*
 * Looks up the properties of items in the "ItemInfo" table, chooses items by filters and moves
 * them in and out of the player's bags. The bags belong to PlayerView, one for a given location,
 * and this code changes them in place. ObtainItem keeps to the room that BagLimit leaves, and
 * PurchaseItem builds on it. A bag entry whose count falls below 1 is erased.
 */
#include "content/ItemDefs.h"

#include "content/DefinitionTable.h"
#include "content/text/TextDefs.h"
#include "engine/core/Choice.h"
#include "engine/core/Format.h"

namespace {

DefinitionTable items("ItemInfo");

std::optional<std::string> ItemText(std::string_view id, std::string_view column) {
    return LocalizationDefs::GetLocalizedString(eGooglePage::Item, id, column);
}

}  // namespace

void ItemDefs::SetUp() { items.SetUp(); }
void ItemDefs::Remove() { items.Remove(); }

int ItemDefs::idCount() { return items.Count(); }
bool ItemDefs::IsIDActive(std::string_view id) { return items.Contains(id); }
std::optional<std::string> ItemDefs::GetID(int index) { return items.Id(index); }

std::string ItemDefs::AssetID(std::string_view id) { return items.Text(id, "assetid"); }
eItemType ItemDefs::Type(std::string_view id) { return items.Enum<eItemType>(id, "type"); }
int ItemDefs::Cost(std::string_view id) { return items.Int(id, "cost"); }
int ItemDefs::DisplayOrder(std::string_view id) { return items.Int(id, "displayorder"); }
int ItemDefs::PurchaseBadgeReq(std::string_view id) { return items.Int(id, "purchasebadgereq"); }
// With a limit of 0 there is never room for coupons, so ObtainItem puts none in a bag and
// PurchaseItem can't sell them.
int ItemDefs::BagLimit(std::string_view id) { return id == kCouponAssetID ? 0 : items.Int(id, "spbaglimit"); }
int ItemDefs::RewardBadgeReq(std::string_view id) { return items.Int(id, "rewardbadgereq"); }
int ItemDefs::Rarity(std::string_view id) { return items.Int(id, "rarity"); }
bool ItemDefs::IncludeInGacha(std::string_view id) { return items.Bool(id, "includeingacha"); }
std::string ItemDefs::EffectType(std::string_view id) { return items.Text(id, "effecttype"); }
float ItemDefs::EffectValue(std::string_view id) { return items.Float(id, "effectvalue"); }
std::string ItemDefs::EffectStatType(std::string_view id) { return items.Text(id, "effectstattype"); }
bool ItemDefs::UsableInWorld(std::string_view id) { return items.Bool(id, "usableinworld"); }
bool ItemDefs::UsableInCraft(std::string_view id) { return items.Bool(id, "usableincraft"); }
bool ItemDefs::UsableInBattle(std::string_view id) { return items.Bool(id, "usableinbattle"); }
bool ItemDefs::UseOnSelf(std::string_view id) { return items.Bool(id, "useonself"); }
std::string ItemDefs::AttackerAnimation(std::string_view id) { return items.Text(id, "attackeranimation"); }
std::string ItemDefs::DefenderAnimation(std::string_view id) { return items.Text(id, "defenderanimation"); }
int ItemDefs::BattlePoints(std::string_view id) { return items.Int(id, "battlepoints"); }
std::optional<std::string> ItemDefs::Name(std::string_view id) { return ItemText(id, "name"); }
std::optional<std::string> ItemDefs::Description(std::string_view id) { return ItemText(id, "description"); }

std::vector<std::string> ItemDefs::GetIDs(const ItemIDListParams& params) {
    // Because the roll is shared, an item that passes the rarity check lets all items with a
    // higher number pass it too.
    const int roll = Random::Int(0, 100);  // the same for all items
    const PlayerView& player = PlayerView::Get();
    const int badges = player.BadgeCount();
    // A negative requirement locks the item whatever the player has. Otherwise a need of 3 is
    // locked with 2 badges and open with 3.
    const auto isLocked = [badges](int badgesNeeded) { return badgesNeeded < 0 || badges < badgesNeeded; };

    // This is a copy, so the erasing below leaves the caller's list as it was.
    auto ids = params.overrideStartingIds ? *params.overrideStartingIds : items.Ids();
    std::erase_if(ids, [&](const std::string& id) {
        // A list given by the caller may hold ids that the table lacks; they go before their
        // columns are looked up.
        if (!IsIDActive(id)) return true;
        const auto& excluded = params.excludeList;
        if (excluded && std::find(excluded->begin(), excluded->end(), id) != excluded->end()) return true;
        if (params.definedType != eItemType::ALL && Type(id) != params.definedType) return true;
        if (params.isGacha && !IncludeInGacha(id)) return true;
        // An item that a quest asks for passes the reward lock, but not the purchase lock below.
        if (params.rewardBadgeLock && isLocked(RewardBadgeReq(id)) && !player.IsSoughtForQuest(id)) return true;
        if (params.purchaseBadgeLock && isLocked(PurchaseBadgeReq(id))) return true;
        // The number is the chance to stay: 30 stays with a roll from 0 to 29, and 0 never stays.
        return params.rarityCheck && Rarity(id) <= roll;
    });
    return ids;
}

std::optional<std::string> ItemDefs::GetRandomID(ItemIDListParams& params) {
    auto ids = GetIDs(params);
    if (ids.empty() && params.excludeList) {
        // This clears the caller's own params, so later calls with them start without exclusions.
        // The other filters still hold, and GetIDs rolls again, so the second list can be empty
        // too.
        params.excludeList.reset();
        ids = GetIDs(params);
    }
    if (ids.empty()) return {};
    return PickRandom(ids);
}

std::vector<std::string> ItemDefs::GetItemsOfType(eItemType type, const ItemCounts& items) {
    std::vector<std::string> ids;
    for (const auto& [id, count] : items) {
        // The parameter hides the table of the same name here; Type still reads the table. The ids
        // come out sorted, as the map keeps them.
        if (Type(id) == type) ids.push_back(id);
    }
    return ids;
}

int ItemDefs::ItemsIndividualCount(std::string_view itemID, eCampaignLocationType location) {
    const ItemCounts& items = PlayerView::Get().CurrentItems(location);
    // Looking up with find doesn't add an entry for an item that isn't there, as operator[] would.
    const auto held = items.find(itemID);
    return held == items.end() ? 0 : held->second;
}

int ItemDefs::ItemsObtainableCount(std::string_view itemID, int amount, eCampaignLocationType location) {
    // With a limit of 10, 8 held and 5 offered, the answer is 2. If the bag holds more than the
    // limit it is negative, which ObtainItem raises to 0.
    return std::min(BagLimit(itemID) - ItemsIndividualCount(itemID, location), amount);
}

int ItemDefs::ObtainItem(std::string_view itemID, int amountOffered, eCampaignLocationType location) {
    const int amount = std::max(0, ItemsObtainableCount(itemID, amountOffered, location));
    // Nothing is written for an amount of 0, since operator[] would leave an empty entry that
    // GetItemsOfType would list.
    if (amount > 0) PlayerView::Get().CurrentItems(location)[std::string(itemID)] += amount;
    return amount;
}

std::optional<std::string> ItemDefs::PurchaseItem(std::string_view itemID, eCampaignLocationType location) {
    PlayerView& player = PlayerView::Get();
    if (player.CoinCount() < Cost(itemID)) return Format(TextDefs::ITEM_BUY_NO_COIN(), Name(itemID));
    // The coins go last, so a full bag costs the player nothing.
    if (ObtainItem(itemID, 1, location) != 1) return Format(TextDefs::REWARD_TYPE_ITEM_MAX(), Name(itemID));
    player.RemoveCoin(Cost(itemID));
    return {};
}

void ItemDefs::RemoveItem(std::string_view itemID, eCampaignLocationType location) { RemoveItem(itemID, 1, location); }

void ItemDefs::RemoveItem(std::string_view itemID, int count, eCampaignLocationType location) {
    TakeOut(PlayerView::Get().CurrentItems(location), itemID, count);
}

void ItemDefs::TakeOut(ItemCounts& items, std::string_view itemID, int count) {
    const auto held = items.find(itemID);
    if (held == items.end() || held->second < 1) return;
    held->second -= count;
    // Taking 5 from 2 gives -3, and the entry goes: a bag never keeps a negative count from here.
    if (held->second < 1) items.erase(held);
}

ItemCounts ItemDefs::GetBalancedTrainerItems() {
    // A draw of 0.25 or more ends with no items, whatever the badges.
    if (Random::Float(0, 1) >= 0.25f) return {};
    const int badges = PlayerView::Get().BadgeCount();
    // The higher step is asked first, since 14 badges would also pass the test for 7. Below 7 the
    // trainer gets nothing even after a lucky draw.
    if (badges >= 14) return {{std::string(kGreatSeriumID), 1}};
    if (badges >= 7) return {{std::string(kSeriumID), 1}};
    return {};
}
