#pragma once

#include <cstdint>
#include <functional>
#include <random>

// The one source of chance. A test replaces it to decide what happens.
class Random {
public:
    // A whole number from min up to, but not including, max; min when both are equal.
    static int Int(int min, int max);
    // A real number between min and max, both included.
    static float Float(float min, float max);

    static void Seed(std::uint32_t seed);

    // Where set, answers instead of chance: a number from 0 to 1 for every draw.
    static std::function<float()> Override;

private:
    static std::mt19937& Generator();
};
