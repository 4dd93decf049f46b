/*
 * Draws come from one generator seeded from the system at first use, unless Override is set and
 * supplies the fraction instead.
 */
#include "engine/core/Random.h"

#include <algorithm>
#include <cmath>

std::function<float()> Random::Override;

std::mt19937& Random::Generator() {
    static std::mt19937 generator{std::random_device{}()};
    return generator;
}

void Random::Seed(std::uint32_t seed) { Generator().seed(seed); }

int Random::Int(int min, int max) {
    if (min == max) return min;
    if (min > max) std::swap(min, max);
    // Subtracted in 64 bits, as the distance between far bounds overflows an int.
    const auto span = static_cast<std::uint32_t>(static_cast<std::int64_t>(max) - min);
    if (Override)
        return min + static_cast<int>(std::min(Override() * static_cast<float>(span), static_cast<float>(span - 1)));
    // The upper half of the product scales the draw: with span 10, a draw of 2147483648 gives 5.
    return min + static_cast<int>((static_cast<std::uint64_t>(Generator()()) * span) >> 32);
}

float Random::Float(float min, float max) {
    const float part = Override ? Override() : static_cast<float>(Generator()()) / 4294967295.0f;
    return std::lerp(min, max, std::min(part, 1.0f));
}
