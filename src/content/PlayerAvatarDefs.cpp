/*
 * Describes the avatars a player can choose, from a static table that SetUp and Remove control,
 * with names from the localisation page. Callers can first narrow the ids with GetIDs and then
 * sort them with OrderAvatarsByOwnership, which also asks the current PlayerView what the player
 * has. The two council checks both rest on the same requirement column.
 */
#include "content/PlayerAvatarDefs.h"

#include "content/DefinitionTable.h"
#include "content/PlayerView.h"
#include "content/text/LocalizationDefs.h"

static DefinitionTable avatars("PlayerAvatarInfo");

void PlayerAvatarDefs::SetUp() { avatars.SetUp(); }
void PlayerAvatarDefs::Remove() { avatars.Remove(); }

int PlayerAvatarDefs::idCount() { return avatars.Count(); }
std::optional<std::string> PlayerAvatarDefs::GetId(int index) { return avatars.Id(index); }
bool PlayerAvatarDefs::ContainsAvatarID(std::string_view id) { return avatars.Contains(id); }
std::string PlayerAvatarDefs::AssetID(std::string_view id) { return avatars.Text(id, "assetid"); }
int PlayerAvatarDefs::DisplayOrder(std::string_view id) { return avatars.Int(id, "displayorder"); }
std::string PlayerAvatarDefs::Category(std::string_view id) { return avatars.Text(id, "category"); }
int PlayerAvatarDefs::Cost(std::string_view id) { return avatars.Int(id, "cost"); }
bool PlayerAvatarDefs::IncludeInGacha(std::string_view id) { return avatars.Bool(id, "includeingacha"); }
int PlayerAvatarDefs::CouncilRequirement(std::string_view id) { return avatars.Int(id, "councilmemberreq"); }

std::optional<std::string> PlayerAvatarDefs::Name(std::string_view id) {
    return LocalizationDefs::GetLocalizedString(eGooglePage::PlayerAvatar, id, "name");
}

eCurrencyType PlayerAvatarDefs::CurrencyType(std::string_view id) {
    std::string name = avatars.Text(id, "currency");
    // Upper case lets a cell such as "coin" match COIN. The cast to unsigned char is needed
    // because toupper is undefined for negative values.
    for (char& letter : name) letter = static_cast<char>(std::toupper(static_cast<unsigned char>(letter)));
    const auto currency = FromName<eCurrencyType>(name);
    // An empty cell quietly means COIN; an unknown name is reported first and then counts as COIN
    // too.
    if (!currency && !name.empty()) avatars.ReportUnreadable(id, "currency");
    return currency.value_or(eCurrencyType::COIN);
}

std::vector<std::string> PlayerAvatarDefs::GetIDs(const AvatarIDListParams& params) {
    auto ids = params.overrideStartingIds ? *params.overrideStartingIds : avatars.Ids();
    // Ids from the caller may be unknown to the table, so they are checked as well.
    std::erase_if(ids, [&](const std::string& id) {
        return !avatars.Contains(id) || (params.isGacha && !IncludeInGacha(id));
    });
    return ids;
}

std::vector<std::string> PlayerAvatarDefs::OrderAvatarsByOwnership(const std::vector<std::string>& ids) {
    auto owned = PlayerView::Get().BoughtAvatarIDs();
    // The current avatar counts as owned even if it was never bought.
    owned.push_back(PlayerView::Get().AvatarID());
    const auto isOwned = [&](const std::string& id) {
        return std::find(owned.begin(), owned.end(), id) != owned.end();
    };

    std::vector<std::string> ordered;
    for (const std::string& id : ids) {
        // A repeated id keeps only its first place.
        if (std::find(ordered.begin(), ordered.end(), id) == ordered.end()) ordered.push_back(id);
    }
    std::stable_sort(ordered.begin(), ordered.end(), [&](const std::string& a, const std::string& b) {
        // False sorts before true, so owned avatars lead: owned with order 9 gives (false, 9),
        // which comes before unowned with order 1, (true, 1). Equal keys keep the order of the
        // given ids.
        return std::pair(!isOwned(a), DisplayOrder(a)) < std::pair(!isOwned(b), DisplayOrder(b));
    });
    return ordered;
}

bool PlayerAvatarDefs::IsAvatarLockedForCouncilLevel(std::string_view id, int councilMembersDefeated) {
    // A requirement of 3 locks at 2 defeated and opens at 3.
    return councilMembersDefeated < CouncilRequirement(id);
}

bool PlayerAvatarDefs::IsAvatarLockedByCouncilLevel(std::string_view id) { return CouncilRequirement(id) > 0; }
