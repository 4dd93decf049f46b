#pragma once

#include <chrono>
#include <functional>
#include <thread>

// Waits for what another thread or process does beside the test; on a busy machine that may take long.
inline bool HappensSoon(const std::function<bool()>& hasHappened) {
    static constexpr std::chrono::seconds kLongest(120);
    const auto end = std::chrono::steady_clock::now() + kLongest;
    while (std::chrono::steady_clock::now() < end) {
        if (hasHappened()) return true;
        std::this_thread::sleep_for(std::chrono::milliseconds(5));
    }
    return hasHappened();
}
