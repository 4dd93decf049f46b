#include "content/TrainerData.h"

#include <algorithm>

#include "content/ItemDefs.h"
#include "content/KibboDefs.h"
#include "content/TrainerDefs.h"
#include "engine/core/Random.h"

namespace {

// What a favourite species may be by now: any form that the player can know, but late in the game no baby that could have
// grown up, and for a leader only the furthest.
std::vector<std::string> FormsOf(const std::string& favourite, bool isLeader) {
    auto forms =
        KibboDefs::GetIDs({.overrideStartingIds = KibboDefs::GetUnlockedForms(favourite), .badgeLevelLock = true});
    const bool isLate = PlayerView::Get().BadgeCount() >= 20;
    if (isLeader) forms.erase(forms.begin(), forms.end() - 1);
    else if (isLate && forms.size() > 1) forms.erase(forms.begin());
    return forms;
}

// Creatures that suit the player's progress, the weakest first. Who stands on the way brings each of their favourites
// that the player can know by now, and two at least; everybody else as many as the player's progress allows.
KibboList BalancedKibboies(std::string_view trainerID, eTrainerType type) {
    const int badges = PlayerView::Get().BadgeCount();
    const bool isLeader = type == eTrainerType::GYM_LEADER || type == eTrainerType::COUNCIL_MEMBER;
    const auto favourites =
        KibboDefs::GetIDs({.overrideStartingIds = TrainerDefs::Favourites(trainerID), .badgeLevelLock = true});
    const bool bringsFavourites = !isLeader && !favourites.empty();
    const bool isHighCount = !bringsFavourites && badges >= 3 && Random::Int(0, 2) == 0;
    const bool isLowerLevel = isHighCount && badges < 17;
    const int count = bringsFavourites ? std::max(static_cast<int>(favourites.size()), 2)
                                       : KibboDefs::GetBalancedKibboCount(isHighCount);

    KibboIDListParams params{.badgeLevelLock = true,
                             .statTotalLock = Range(std::clamp(badges, 19, 24) * 10 - 30, 1000)};

    KibboList kibboies;
    for (std::size_t number = 0; number < static_cast<std::size_t>(count); ++number) {
        const int level = KibboDefs::GetBalancedKibboLevelForTrainerType(type, isLowerLevel);
        if (!favourites.empty()) {
            params.overrideStartingIds = FormsOf(favourites[number % favourites.size()], isLeader);
        }
        kibboies.push_back(KibboDefs::GetNewRandomKibboData(
            level, eIVSetUp::RANDOM_RESTRICTED, isLeader ? eEVSetUp::RANDOM : eEVSetUp::NONE, params, true));
    }
    std::erase(kibboies, nullptr);
    std::ranges::stable_sort(kibboies, {}, &KibboData::level);
    return kibboies;
}

}  // namespace

TrainerData::TrainerData(std::string trainerID)
    : NodeData(std::move(trainerID)), type(TrainerDefs::Type(id)), kibboies(TrainerDefs::Kibboies(id)) {
    if (kibboies.empty()) kibboies = BalancedKibboies(id, type);
    items = TrainerDefs::Items(id);
    if (items.empty()) items = ItemDefs::GetBalancedTrainerItems();
}
