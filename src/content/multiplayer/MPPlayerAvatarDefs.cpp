/*
 * Passes questions about avatars on to one file-wide table keyed by player_avatar_id, which SetUp
 * and Remove manage. Names come from the localized texts instead, and only the currency and the
 * order are worked out here.
 */
#include "content/multiplayer/MPPlayerAvatarDefs.h"

#include "content/DefinitionTable.h"
#include "content/text/LocalizationDefs.h"

static DefinitionTable avatars("PlayerAvatarInfo", DefinitionTable::kMultiplayer, "player_avatar_id");

void MPPlayerAvatarDefs::SetUp() { avatars.SetUp(); }
void MPPlayerAvatarDefs::Remove() { avatars.Remove(); }

int MPPlayerAvatarDefs::idCount() { return avatars.Count(); }
std::optional<std::string> MPPlayerAvatarDefs::GetId(int index) { return avatars.Id(index); }
bool MPPlayerAvatarDefs::Contains(std::string_view id) { return avatars.Contains(id); }
std::string MPPlayerAvatarDefs::AssetID(std::string_view id) { return avatars.Text(id, "asset_id"); }

std::optional<std::string> MPPlayerAvatarDefs::Name(std::string_view id) {
    return LocalizationDefs::GetLocalizedString(eGooglePage::PlayerAvatar, id, "name");
}
std::optional<std::string> MPPlayerAvatarDefs::Category(std::string_view id) { return avatars.Text(id, "category"); }

eCurrencyType MPPlayerAvatarDefs::CurrencyType(std::string_view id) {
    // Anything but the exact text "coupons", an empty one included, counts as coins.
    return avatars.Text(id, "currency") == "coupons" ? eCurrencyType::COUPON : eCurrencyType::COIN;
}
int MPPlayerAvatarDefs::Cost(std::string_view id) { return avatars.Int(id, "cost"); }

std::vector<std::string> MPPlayerAvatarDefs::GetAvatarIDs() {
    std::vector<std::string> ids = avatars.Ids();
    // Stable, so avatars with the same sortorder keep the table's order among themselves.
    std::ranges::stable_sort(ids, {}, [](const std::string& id) { return avatars.Int(id, "sortorder"); });
    return ids;
}
