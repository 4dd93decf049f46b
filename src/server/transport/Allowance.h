#pragma once

#include <algorithm>
#include <string>
#include <unordered_map>

#include "server/transport/PlayTime.h"

// So many at once, and so many a second in the long run. Who asks for more, floods.
class Allowance {
public:
    constexpr Allowance(float burst, float perSecond) : _burst(burst), _perSecond(perSecond), _left(burst) {}

    bool Take(float amount = 1) {
        _left = Left();
        _last = PlayTime::Now();
        if (_left < amount) return false;
        _left -= amount;
        return true;
    }
    // Whoever hasn't asked for a while can be forgotten.
    bool IsFull() const { return Left() >= _burst; }

private:
    float Left() const { return std::min(_burst, _left + _perSecond * static_cast<float>(PlayTime::Now() - _last)); }

    float _burst, _perSecond, _left;
    double _last = 0;  // before that nothing was taken
};

// The same for each of many.
class Allowances {
public:
    Allowances(float burst, float perSecond) : _burst(burst), _perSecond(perSecond) {}

    bool Take(const std::string& who) {
        std::erase_if(_each, [](const auto& entry) { return entry.second.IsFull(); });
        return _each.try_emplace(who, _burst, _perSecond).first->second.Take();
    }

private:
    float _burst, _perSecond;
    std::unordered_map<std::string, Allowance> _each;
};
