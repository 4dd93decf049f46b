#include "content/TrainerData.h"

#include "content/ItemDefs.h"
#include "content/KibboDefs.h"
#include "content/TrainerDefs.h"
#include "engine/core/Random.h"

namespace {

// Creatures as many and as strong as the player's progress allows, the weakest first.
KibboList BalancedKibboies(eTrainerType type) {
    const int badges = PlayerView::Get().BadgeCount();
    const bool isHighCount = badges >= 3 && Random::Int(0, 2) == 0;
    const int count = KibboDefs::GetBalancedKibboCount(isHighCount);
    const bool isTrained = type == eTrainerType::GYM_LEADER || type == eTrainerType::COUNCIL_MEMBER;
    const KibboIDListParams species{.badgeLevelLock = true,
                                    .statTotalLock = Range(std::clamp(badges, 19, 24) * 10 - 30, 1000)};

    KibboList kibboies;
    for (int number = 0; number < count; ++number) {
        const int level = KibboDefs::GetBalancedKibboLevelForTrainerType(type, isHighCount && badges < 17);
        kibboies.push_back(KibboDefs::GetNewRandomKibboData(
            level, eIVSetUp::RANDOM_RESTRICTED, isTrained ? eEVSetUp::RANDOM : eEVSetUp::NONE, species, true));
    }
    std::erase(kibboies, nullptr);
    std::stable_sort(kibboies.begin(), kibboies.end(),
                     [](const auto& a, const auto& b) { return a->level < b->level; });
    return kibboies;
}

}  // namespace

TrainerData::TrainerData(std::string trainerID)
    : NodeData(std::move(trainerID)), type(TrainerDefs::Type(id)), kibboies(TrainerDefs::Kibboies(id)) {
    if (kibboies.empty()) kibboies = BalancedKibboies(type);
    items = TrainerDefs::Items(id);
    if (items.empty()) items = ItemDefs::GetBalancedTrainerItems();
}
