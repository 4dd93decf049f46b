#include "content/multiplayer/MPPlayerAvatarDefs.h"

#include "content/DefinitionTable.h"
#include "content/text/LocalizationDefs.h"

static DefinitionTable table("PlayerAvatarInfo", DefinitionTable::kMultiplayer, "player_avatar_id",
                             {{"asset_id", "assetid"}, {"category", "category"}, {"sortorder", "displayorder"}});

void MPPlayerAvatarDefs::SetUp() { table.SetUp(); }
void MPPlayerAvatarDefs::Remove() { table.Remove(); }

int MPPlayerAvatarDefs::idCount() { return table.Count(); }
std::optional<std::string> MPPlayerAvatarDefs::GetId(int index) { return table.Id(index); }
bool MPPlayerAvatarDefs::Contains(std::string_view id) { return table.Contains(id); }
std::string MPPlayerAvatarDefs::AssetID(std::string_view id) { return table.Text(id, "asset_id"); }

std::optional<std::string> MPPlayerAvatarDefs::Name(std::string_view id) {
    return LocalizationDefs::GetLocalizedString(eGooglePage::PlayerAvatar, id, "name");
}
std::optional<std::string> MPPlayerAvatarDefs::Category(std::string_view id) { return table.Text(id, "category"); }

eCurrencyType MPPlayerAvatarDefs::CurrencyType(std::string_view id) {
    return table.Text(id, "currency") == "coupons" ? eCurrencyType::COUPON : eCurrencyType::COIN;
}
int MPPlayerAvatarDefs::Cost(std::string_view id) { return table.Int(id, "cost"); }

std::vector<std::string> MPPlayerAvatarDefs::GetAvatarIDs() {
    std::vector<std::string> ids = table.Ids();
    std::ranges::stable_sort(ids, {}, [](const std::string& id) { return table.Int(id, "sortorder"); });
    return ids;
}
