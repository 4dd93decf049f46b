#pragma once

#include <algorithm>

#include "server/transport/PlayTime.h"

// So many at once, and so many a second in the long run. Who asks for more, floods.
class Allowance {
public:
    constexpr Allowance(float burst, float perSecond) : _burst(burst), _perSecond(perSecond), _left(burst) {}

    bool Take() {
        Refill();
        if (_left < 1) return false;
        _left -= 1;
        return true;
    }
    // Whoever hasn't asked for a while can be forgotten.
    bool IsFull() {
        Refill();
        return _left >= _burst;
    }

private:
    void Refill() {
        const double now = PlayTime::Now();
        if (_last != 0) _left = std::min(_burst, _left + _perSecond * static_cast<float>(now - _last));
        _last = now;
    }

    float _burst, _perSecond, _left;
    double _last = 0;
};
