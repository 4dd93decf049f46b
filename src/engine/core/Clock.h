#pragma once

#include <cstdint>

// The times of the running game. Everything that waits or moves reads them here, so that a test can step them.
struct Clock {
    unsigned long frame = 0;
    unsigned long endOfFrames = 0;

    double time = 0;      // scaled seconds since the start: stands still while the game is paused
    float delta = 0;      // scaled seconds of this frame
    double realTime = 0;  // seconds since the start
    float realDelta = 0;
    float timeScale = 1;

    // The device's clock in ticks of 100 ns since the year 1. A stepped game moves it with its frames.
    std::int64_t UtcTicks() const;
    // Seconds since 1970 by the device's clock.
    double UtcSeconds() const;

    // Sets the device's clock; from then on it moves with the frames only.
    void SetUtcSeconds(double seconds);

    void Advance(float seconds);

    static constexpr std::int64_t kTicksPerSecond = 10'000'000;
    static constexpr std::int64_t kUnixEpochTicks = 621'355'968'000'000'000;

private:
    double _steppedUtc = -1;
};
