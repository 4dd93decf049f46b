#pragma once

#include <algorithm>
#include <cstdint>
#include <vector>

#include "content/Surroundings.h"

// Things that take their time while nobody plays keep when they began: a negative time while idle, 0 when they were
// ended early and the result waits.
constexpr double kIdle = -1;
constexpr double kEnded = 0;

inline bool HasSlot(const std::vector<double>& timestamps, int index) {
    return index >= 0 && index < static_cast<int>(timestamps.size());
}

// Seconds left; 0 when the result waits, negative while idle.
inline double TimeLeft(const std::vector<double>& timestamps, int index, std::int64_t duration) {
    if (!HasSlot(timestamps, index)) return kIdle;
    const double began = timestamps[static_cast<std::size_t>(index)];
    if (began <= 0) return began;
    return std::max(0.0, began + static_cast<double>(duration) - Surroundings::Get().CorrectedDeviceTime());
}

// Nothing has begun later than now. It only looks so if the device's clock was ahead then, and would take years.
inline void CorrectStarts(std::vector<double>& timestamps, double now) {
    for (double& began : timestamps) began = std::min(began, now);
}
