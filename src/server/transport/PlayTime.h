#pragma once

#include <atomic>

// Seconds for which players are silent, or ask too much. They pass by themselves, except on a server whose game has
// stepped them once: there only its steps count.
class PlayTime {
public:
    static double Now();
    static void Step(double seconds);

private:
    static inline std::atomic<bool> _isStepped = false;
    static inline std::atomic<double> _stepped = 0;
};
