#pragma once

#include <algorithm>
#include <utility>
#include <vector>

#include "engine/core/Random.h"

// A random element, each as likely as the others; an empty value if there is none.
template <class T>
T PickRandom(const std::vector<T>& list) {
    return list.empty() ? T{} : list[static_cast<std::size_t>(Random::Int(0, static_cast<int>(list.size())))];
}

// The same, leaving out the first element that equals the excluded one.
template <class T>
T PickRandom(std::vector<T> list, const T& excluding) {
    if (const auto found = std::find(list.begin(), list.end(), excluding); found != list.end()) list.erase(found);
    return PickRandom(list);
}

template <class T>
std::vector<T>& Shuffle(std::vector<T>& list) {
    for (int last = static_cast<int>(list.size()) - 1; last > 0; --last) {
        std::swap(list[static_cast<std::size_t>(Random::Int(0, last + 1))], list[static_cast<std::size_t>(last)]);
    }
    return list;
}

// An index drawn by weight; -1 for an empty list. The first element also wins a draw of 0, whatever its weight.
inline int RandomIndexFromContentSum(const std::vector<int>& weights) {
    int sum = 0;
    for (const int weight : weights) sum += weight;
    const int drawn = Random::Int(0, sum + 1);
    int total = 0;
    for (std::size_t index = 0; index < weights.size(); ++index) {
        total += weights[index];
        if (total >= drawn) return static_cast<int>(index);
    }
    return -1;
}

inline int RandomIndexFromContentSum(const std::vector<float>& weights) {
    float sum = 0;
    for (const float weight : weights) sum += weight;
    const float drawn = Random::Float(0, sum);
    float total = 0;
    for (std::size_t index = 0; index < weights.size(); ++index) {
        total += weights[index];
        if (total >= drawn) return static_cast<int>(index);
    }
    return -1;
}
