#pragma once

#include <array>
#include <optional>
#include <span>
#include <string_view>
#include <utility>

// The members of an enumeration by the names that they have in the code. Knows the values from -1 to 126.
template <class E, E... values>
constexpr auto MemberNames() {
    std::array<std::string_view, sizeof...(values)> names;
    const std::string_view all = __PRETTY_FUNCTION__;  // "... values = <eColor::RED, (eColor)7>]" if 7 has none
    auto end = all.begin();
    while (*end != '<') ++end;
    for (std::string_view& name : names) {
        if (*++end == ' ') ++end;
        const bool isNamed = *end != '(';
        auto start = end;
        for (; *end != ',' && *end != '>'; ++end)
            if (*end == ':') start = end + 1;
        if (isNamed) name = {start, end};
    }
    if (end + 2 != all.end()) throw all;  // doesn't compile: another compiler's text, or an enumeration in a template
    return names;
}

template <class E>
inline constexpr auto kMemberNames = []<int... index>(std::integer_sequence<int, index...>) {
    return MemberNames<E, static_cast<E>(index - 1)...>();
}(std::make_integer_sequence<int, 128>());

// Where the name stands among these; -1 for none of them.
int FindMember(std::span<const std::string_view> names, std::string_view name, bool ignoreCase);

template <class E>
std::string_view NameOf(E value) {
    const auto index = static_cast<std::size_t>(static_cast<int>(value) + 1);
    return index < kMemberNames<E>.size() ? kMemberNames<E>[index] : std::string_view();
}

template <class E>
std::optional<E> FromName(std::string_view name, bool ignoreCase = false) {
    const int index = FindMember(kMemberNames<E>, name, ignoreCase);
    return index < 0 ? std::nullopt : std::optional(static_cast<E>(index - 1));
}
