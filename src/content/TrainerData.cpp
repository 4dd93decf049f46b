#include "content/TrainerData.h"

#include "content/ItemDefs.h"
#include "content/KibboDefs.h"
#include "content/TrainerDefs.h"
#include "engine/core/Random.h"

namespace {

// The furthest form that the player can know by now. What is rare stays with leaders, or nowhere.
std::string FormOf(const std::string& favourite, bool isLeader) {
    auto forms = KibboDefs::GetUnlockedForms(favourite);
    const int rarest = isLeader ? KibboDefs::kDivisionEpic : KibboDefs::kDivisionRare;
    while (forms.size() > 1 && KibboDefs::Division(forms.back()) > rarest) forms.pop_back();
    return forms.back();
}

// The species of a team, the trainer's pride first: favourites, or whatever is about.
std::vector<std::string> Team(std::string_view trainerID, int count, bool isLeader) {
    const int badges = PlayerView::Get().BadgeCount();
    const auto favourites = KibboDefs::GetIDs(
        {.overrideStartingIds = TrainerDefs::Favourites(trainerID), .badgeLevelLock = true});
    const KibboIDListParams anybody{.badgeLevelLock = true,
                                    .divisionLock = Range(0, KibboDefs::kDivisionRare),
                                    .statTotalLock = Range(std::clamp(badges, 19, 24) * 10 - 30, 1000)};
    std::vector<std::string> team;
    for (std::size_t number = 0; number < static_cast<std::size_t>(count); ++number) {
        team.push_back(favourites.empty() ? KibboDefs::GetRandomID(anybody, true).value_or("")
                                          : FormOf(favourites[number % favourites.size()], isLeader));
    }
    return team;
}

// Creatures as many and as strong as the player's progress allows, the weakest first. The last one is the trainer's
// pride, and a little ahead. A leader never stands alone. What beginners meet is plain, and hardly ahead.
KibboList BalancedKibboies(std::string_view trainerID, eTrainerType type) {
    constexpr int kMostPrideAhead = 2;
    const int badges = PlayerView::Get().BadgeCount();
    const bool isBeginner = badges < 3;
    const bool isHighCount = !isBeginner && Random::Int(0, 2) == 0;
    const bool isLeader = type == eTrainerType::GYM_LEADER || type == eTrainerType::COUNCIL_MEMBER;
    const int most = 3 + badges / 4;  // whoever has caught many early doesn't meet crowds for it
    const int count = std::clamp(KibboDefs::GetBalancedKibboCount(isHighCount), isLeader ? 2 : 1, most);

    std::vector<int> levels(static_cast<std::size_t>(count));
    for (int& level : levels) level = KibboDefs::GetBalancedKibboLevelForTrainerType(type, false);
    std::ranges::sort(levels, std::greater());
    levels.front() += std::clamp(badges - 1, isLeader ? 1 : 0, kMostPrideAhead);

    KibboList kibboies;
    for (const std::string& species : Team(trainerID, count, isLeader)) {
        kibboies.push_back(KibboDefs::GetNewKibboData(species, levels[kibboies.size()],
                                                      isBeginner ? eIVSetUp::NONE : eIVSetUp::RANDOM, eEVSetUp::MAX));
    }
    std::erase(kibboies, nullptr);
    std::ranges::reverse(kibboies);
    return kibboies;
}

}  // namespace

TrainerData::TrainerData(std::string trainerID)
    : NodeData(std::move(trainerID)), type(TrainerDefs::Type(id)), kibboies(TrainerDefs::Kibboies(id)) {
    if (kibboies.empty()) kibboies = BalancedKibboies(id, type);
    items = TrainerDefs::Items(id);
    if (items.empty()) items = ItemDefs::GetBalancedTrainerItems();
}
