/*
 * Steps the game's times once a frame and answers the date from the system clock, or from a set
 * value that moves with the frames.
 */
#include "engine/core/Clock.h"

#include <chrono>
#include <cmath>

double Clock::UtcSeconds() const {
    // Below 0 means that no time was set.
    if (_steppedUtc >= 0) return _steppedUtc;
    return std::chrono::duration<double>(std::chrono::system_clock::now().time_since_epoch()).count();
}

std::int64_t Clock::UtcTicks() const {
    return kUnixEpochTicks + std::llround(UtcSeconds() * static_cast<double>(kTicksPerSecond));
}

void Clock::SetUtcSeconds(double seconds) { _steppedUtc = seconds; }

void Clock::Advance(float seconds) {
    ++frame;
    realDelta = seconds;
    realTime += seconds;
    delta = seconds * timeScale;
    time += delta;
    if (_steppedUtc >= 0) _steppedUtc += seconds;
}
