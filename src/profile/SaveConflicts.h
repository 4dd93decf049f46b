#pragma once

#include <cstdint>
#include <memory>
#include <vector>

struct CloudContainer;
using ContainerRef = std::shared_ptr<CloudContainer>;
using ContainerList = std::vector<ContainerRef>;

// Tells copies of the container apart: which were settled before, which come from one device, which look the same.
// Remembers all that it has settled until the game ends.
class SaveConflicts {
public:
    // The copies that no other copy records as settled; of several with one timestamp the first.
    ContainerList GetUncheckedContainers(const ContainerList& containers, std::int64_t localTimestamp);
    // The newest copy of each device, after those that name no device.
    static ContainerList ResolveContainersByDeviceID(const ContainerList& containers);
    // Whether the player could see no difference.
    static bool IsEverySaveTheSame(const ContainerList& containers);
    // What the chosen copy records as settled, newest first: 30 days before it, but never less than the six newest.
    std::vector<std::int64_t> TrimmedResolvedSaveTimestamps(std::int64_t chosenTimestamp);

private:
    bool StoreResolvedSaveTimestamp(std::int64_t timestamp);

    static constexpr std::size_t kMaxLongLivedTimestamps = 5;
    static constexpr std::int64_t kMinSaveConflictTimestampLifespan = 30ll * 24 * 3600 * 10'000'000;

    std::vector<std::int64_t> _resolvedSaveContainerTimestamps;
};
