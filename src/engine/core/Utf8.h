#pragma once

#include <algorithm>
#include <string_view>

// Whether a byte goes on with the character before it.
constexpr bool IsContinuation(char byte) { return (byte & 0xC0) == 0x80; }

constexpr std::ptrdiff_t CountCharacters(std::string_view utf8) {
    return std::ranges::count_if(utf8, [](char byte) { return !IsContinuation(byte); });
}
