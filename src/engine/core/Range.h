#pragma once

#include <optional>
#include <vector>

// All values between two bounds, both included.
template <class T>
struct Range {
    T Minimum{};
    T Maximum{};

    Range() = default;
    explicit Range(T value) : Minimum(value), Maximum(value) {}
    Range(T minimum, T maximum) : Minimum(minimum), Maximum(maximum) {}

    // From the first two values of a list; none if it has fewer.
    static std::optional<Range> InitFromArray(const std::vector<T>& values) {
        if (values.size() < 2) return {};
        return Range(values[0], values[1]);
    }

    bool IsValid() const { return Minimum <= Maximum; }
    bool ContainsValue(T value) const { return Minimum <= value && value <= Maximum; }
    bool ContainsRange(const Range& other) const {
        return IsValid() && other.IsValid() && ContainsValue(other.Minimum) && ContainsValue(other.Maximum);
    }
    bool IsInsideRange(const Range& other) const { return other.ContainsRange(*this); }
    bool operator==(const Range&) const = default;
};
