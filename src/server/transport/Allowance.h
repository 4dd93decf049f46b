#pragma once

#include <algorithm>
#include <chrono>
#include <string>
#include <unordered_map>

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

// The same for each of many.
class Allowances {
public:
    Allowances(float burst, float perSecond) : _burst(burst), _perSecond(perSecond) {}

    bool Take(const std::string& who) {
        std::erase_if(_each, [](auto& entry) { return entry.second.IsFull(); });
        return _each.try_emplace(who, _burst, _perSecond).first->second.Take();
    }

private:
    float _burst, _perSecond;
    std::unordered_map<std::string, Allowance> _each;
};
