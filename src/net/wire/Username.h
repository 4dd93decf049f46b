#pragma once

#include <cstddef>

// What players can be called online.
namespace Username {

inline constexpr std::size_t kShortest = 3, kLongest = 16;

constexpr bool IsAllowed(char c) {
    return (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z') || (c >= '0' && c <= '9') || c == '-' || c == '_';
}

}  // namespace Username
