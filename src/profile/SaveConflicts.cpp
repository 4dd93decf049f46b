/*
 * Sorts out which save copies still need a decision, using modification timestamps as their
 * identity. GetUncheckedContainers gathers settled timestamps in a member list that lasts between
 * calls, and TrimmedResolvedSaveTimestamps later cuts an extract from it. The two static checks
 * compare only the copies passed in and leave that list alone.
 */
#include "profile/SaveConflicts.h"

#include <tuple>

#include "profile/CloudContainer.h"

namespace {

// The five values by which the player tells copies apart.
auto Appearance(const CloudContainer& container) {
    // Ticks within one second count as equal: 10'000'000 and 19'999'999 both give 1. Zero and
    // negatives give -1, distinct from the 0 of a real time below one second.
    const std::int64_t second = container.lastModifiedTimestamp < 1 ? -1 : container.lastModifiedTimestamp / 10'000'000;
    if (!container.player) return std::tuple(std::size_t{0}, 0, 0, second, 0);
    const PlayerSaveData& player = *container.player;
    return std::tuple(player.badges.size(), player.coins, player.coupons, second, player.currentTotalKibboCount());
}

}  // namespace

ContainerList SaveConflicts::GetUncheckedContainers(const ContainerList& containers, std::int64_t localTimestamp) {
    // Every record goes in before the first check, because a later copy may settle an earlier one.
    for (const auto& container : containers) {
        for (const auto timestamp : container->resolvedConflictTimestamps) StoreResolvedSaveTimestamp(timestamp);
    }
    // Lets the local copy through even if another copy or an earlier call has recorded it.
    std::erase(_resolvedSaveContainerTimestamps, localTimestamp);
    ContainerList unchecked;
    for (const auto& container : containers) {
        if (StoreResolvedSaveTimestamp(container->lastModifiedTimestamp)) unchecked.push_back(container);
    }
    return unchecked;
}

bool SaveConflicts::StoreResolvedSaveTimestamp(std::int64_t timestamp) {
    auto& known = _resolvedSaveContainerTimestamps;
    if (std::find(known.begin(), known.end(), timestamp) != known.end()) return false;
    known.push_back(timestamp);
    return true;
}

ContainerList SaveConflicts::ResolveContainersByDeviceID(const ContainerList& containers) {
    ContainerList unknown, known;
    for (const auto& container : containers) {
        const auto device = [](const ContainerRef& of) {
            return of->settings ? of->settings->deviceId.value_or("") : "";
        };
        if (device(container).empty()) {
            unknown.push_back(container);
            continue;
        }
        const auto same = std::find_if(known.begin(), known.end(),
                                       [&](const auto& other) { return device(other) == device(container); });
        // On equal timestamps the earlier copy stays.
        if (same == known.end()) known.push_back(container);
        else if (container->lastModifiedTimestamp > (*same)->lastModifiedTimestamp) *same = container;
    }
    unknown.insert(unknown.end(), known.begin(), known.end());
    return unknown;
}

bool SaveConflicts::IsEverySaveTheSame(const ContainerList& containers) {
    // Looks for a neighbouring pair that differs; equality carries along the list, so an empty or
    // single-entry list yields true.
    return std::adjacent_find(containers.begin(), containers.end(), [](const auto& a, const auto& b) {
               return Appearance(*a) != Appearance(*b);
           }) == containers.end();
}

std::vector<std::int64_t> SaveConflicts::TrimmedResolvedSaveTimestamps(std::int64_t chosenTimestamp) {
    auto& known = _resolvedSaveContainerTimestamps;
    std::sort(known.begin(), known.end(), std::greater());
    std::vector<std::int64_t> kept;
    for (const auto timestamp : known) {
        if (timestamp == chosenTimestamp) continue;
        const bool isOld = timestamp < chosenTimestamp - kMinSaveConflictTimestampLifespan;
        // Descending order means everything after the first old entry is old too. With four recent
        // and five old entries, two old ones are kept, making six.
        if (kept.size() > kMaxLongLivedTimestamps && isOld) break;
        kept.push_back(timestamp);
    }
    return kept;
}
