#pragma once

#include <algorithm>
#include <chrono>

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
        const auto now = std::chrono::steady_clock::now();
        if (_last.time_since_epoch().count() != 0)
            _left = std::min(_burst, _left + _perSecond * std::chrono::duration<float>(now - _last).count());
        _last = now;
    }

    float _burst, _perSecond, _left;
    std::chrono::steady_clock::time_point _last;
};
