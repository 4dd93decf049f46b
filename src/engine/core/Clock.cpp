#include "engine/core/Clock.h"

#include <chrono>
#include <cmath>

double Clock::UtcSeconds() const {
    if (steppedUtc_ >= 0) return steppedUtc_;
    return std::chrono::duration<double>(std::chrono::system_clock::now().time_since_epoch()).count();
}

std::int64_t Clock::UtcTicks() const {
    return kUnixEpochTicks + std::llround(UtcSeconds() * static_cast<double>(kTicksPerSecond));
}

void Clock::SetUtcSeconds(double seconds) { steppedUtc_ = seconds; }

void Clock::Advance(float seconds) {
    ++frame;
    realDelta = seconds;
    realTime += seconds;
    delta = seconds * timeScale;
    time += delta;
    if (steppedUtc_ >= 0) steppedUtc_ += seconds;
}
