#pragma once

#include <cstdint>
#include <optional>
#include <vector>

#include "profile/MultiplayerSaveData.h"
#include "profile/PlayerSaveData.h"
#include "profile/SegmentedWorldSaveData.h"
#include "profile/SettingsSaveData.h"
#include "profile/TournamentSaveData.h"

// Where a copy of the container came from.
enum class eSaveContainerType { LOCAL = 0, ORIGINAL = 1, UNMERGED = 2, NON_CONFLICTING = 3 };

// The five records that follow the player between devices, as one. Timestamps are UTC ticks of 100 ns since the year 1.
struct CloudContainer {
    eSaveContainerType containerType = eSaveContainerType::LOCAL;
    std::int64_t lastOpenedTimestamp = 0;    // when it was first built
    std::int64_t lastModifiedTimestamp = 0;  // tells one save from another
    std::vector<std::int64_t> resolvedConflictTimestamps;  // saves that were settled against this one or its forebears
    std::optional<SettingsSaveData> settings;
    std::optional<PlayerSaveData> player;
    std::optional<SegmentedWorldSaveData> segmentedWorld;
    std::optional<TournamentSaveData> tournament;
    std::optional<MultiplayerSaveData> multiplayer;
};
