#include "content/multiplayer/MPItemDefs.h"

#include "content/DefinitionTable.h"
#include "content/text/LocalizationDefs.h"

static DefinitionTable table("ItemInfo", DefinitionTable::kMultiplayer, "item_id");

void MPItemDefs::SetUp() { table.SetUp(); }
void MPItemDefs::Remove() { table.Remove(); }

std::string MPItemDefs::AssetID(std::string_view id) { return table.Text(id, "asset_id"); }
int MPItemDefs::Cost(std::string_view id) { return table.Int(id, "cost"); }
int MPItemDefs::MPPremiumCost(std::string_view id) { return table.Int(id, "mp_premium_cost"); }

std::optional<std::string> MPItemDefs::Name(std::string_view id) {
    return LocalizationDefs::GetLocalizedString(eGooglePage::Item, id, "name");
}

std::optional<std::string> MPItemDefs::Description(std::string_view id) {
    return LocalizationDefs::GetLocalizedString(eGooglePage::Item, id, "description");
}

int MPItemDefs::GetBagLimit(std::string_view id) {
    const bool isEndless = id == kCouponAssetID || id == "ItemDragonsTear" || id == "ItemDragonsSweat";
    return isEndless ? 0 : kMaxIndividualItemCountInBag;
}

int MPItemDefs::ItemsIndividualCount(const ItemCounts& items, std::string_view id) {
    const auto found = items.find(id);
    return found == items.end() ? 0 : found->second;
}
