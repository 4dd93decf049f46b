/*
 * Reads the steady clock in seconds until the first Step, then stands still between steps.
 */
#include "server/transport/PlayTime.h"

#include <chrono>

double PlayTime::Now() {
    if (_isStepped) return _stepped;
    return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count();
}

void PlayTime::Step(double seconds) {
    _stepped = Now() + seconds;
    _isStepped = true;
}
