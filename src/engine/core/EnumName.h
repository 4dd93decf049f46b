#pragma once

#include <strings.h>

#include <array>
#include <optional>
#include <string_view>
#include <utility>

// The members of an enumeration by the names that they have in the code. Knows the values from -1 to 126.
template <class E, E value>
constexpr std::string_view MemberName() {
    std::string_view text =
        __PRETTY_FUNCTION__;  // "... value = eColor::RED]", or "... value = (eColor)7]" if 7 has none
    text = text.substr(text.rfind("value = ") + 8);
    text.remove_suffix(1);
    return text.front() == '(' ? std::string_view() : text.substr(text.rfind(':') + 1);
}

template <class E>
inline constexpr auto kMemberNames = []<int... index>(std::integer_sequence<int, index...>) {
    return std::array{MemberName<E, static_cast<E>(index - 1)>()...};
}(std::make_integer_sequence<int, 128>());

template <class E>
std::string_view NameOf(E value) {
    const auto index = static_cast<std::size_t>(static_cast<int>(value) + 1);
    return index < kMemberNames<E>.size() ? kMemberNames<E>[index] : std::string_view();
}

template <class E>
std::optional<E> FromName(std::string_view name, bool ignoreCase = false) {
    if (name.empty()) return {};
    for (std::size_t index = 0; index < kMemberNames<E>.size(); ++index) {
        const std::string_view known = kMemberNames<E>[index];
        const bool same = ignoreCase
                              ? known.size() == name.size() && strncasecmp(known.data(), name.data(), name.size()) == 0
                              : known == name;
        if (same) return static_cast<E>(static_cast<int>(index) - 1);
    }
    return {};
}
