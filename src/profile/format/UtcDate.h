#pragma once

#include <cstdint>

// A moment in UTC, in ticks of 100 ns since the year 1; 0 is none.
struct UtcDate {
    std::int64_t ticks = 0;
    bool operator==(const UtcDate&) const = default;
};
