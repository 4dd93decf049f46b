#pragma once

#include <array>
#include <cstdint>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

#include "profile/format/AnyValue.h"
#include "profile/format/UtcDate.h"

// How a record is stored: the name of its class and of each member. Specialise it for every record and enumeration:
//   static constexpr std::string_view name;
//   static constexpr auto members = Members(Stored("Key", &Record::field), ...);   (not for enumerations)
//   using Derived = Kinds<...>;          if a field may hold a derived record
//   static constexpr bool isInline;      for a small value that is written where it stands
//   static constexpr bool isSystem;      for a class of the format's own class library
template <class T>
struct Layout;

template <class Record, class T>
struct Member {
    using Field = T;
    std::string_view name;
    T Record::*field;
    enum Rule { Optional, Required, AlwaysNull } rule;
};

template <class Record, class T>
constexpr Member<Record, T> Stored(std::string_view name, T Record::*field) {
    return {name, field, Member<Record, T>::Optional};
}
// A stream without this member can't be read.
template <class Record, class T>
constexpr Member<Record, T> Required(std::string_view name, T Record::*field) {
    return {name, field, Member<Record, T>::Required};
}
// Read from old streams, but written without its value.
template <class Record, class T>
constexpr Member<Record, T> NoLongerStored(std::string_view name, T Record::*field) {
    return {name, field, Member<Record, T>::AlwaysNull};
}

// `members(use)` calls use(member, member, ...).
template <class... Member>
constexpr auto Members(Member... member) {
    return [=](const auto& use) { return use(member...); };
}

template <class... T>
struct Kinds {};

using Bytes = std::vector<std::uint8_t>;

template <class T, template <class...> class Of>
inline constexpr bool kIs = false;
template <template <class...> class Of, class... Args>
inline constexpr bool kIs<Of<Args...>, Of> = true;

template <class T>
concept PlainNumber = std::is_same_v<T, bool> || std::is_same_v<T, int> || std::is_same_v<T, std::int64_t> ||
    std::is_same_v<T, double> || std::is_same_v<T, float>;
template <class T>
concept Text = std::is_same_v<T, std::string> || std::is_same_v<T, std::optional<std::string>>;
template <class T>
concept HasMembers = requires {
    Layout<T>::members;
};
template <class T>
concept InlineRecord = HasMembers<T> && requires {
    Layout<T>::isInline;
};
template <class T>
concept SystemRecord = HasMembers<T> && requires {
    Layout<T>::isSystem;
};
template <class T>
concept Enumeration = std::is_enum_v<T>;

// Positions and directions are stored in arrays, everything else in lists.
template <class T>
struct Element {};
template <class T>
struct Element<std::vector<T>> {
    using Type = T;
};
template <class T>
concept StoredArray = kIs<T, std::vector> && !std::is_same_v<T, Bytes> &&
                      (InlineRecord<typename Element<T>::Type> || Enumeration<typename Element<T>::Type>);
