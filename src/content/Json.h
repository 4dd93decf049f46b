#pragma once

#include <nlohmann/json.hpp>
#include <optional>
#include <string>
#include <vector>

#include "engine/core/EnumName.h"
#include "engine/core/Range.h"

// Reading JSON that may hold something else than expected: what doesn't fit leaves the value as it was.
namespace Json {

using Value = nlohmann::ordered_json;

// Text that isn't JSON reads as null.
inline Value Parse(std::string_view text) {
    Value value = Value::parse(text, nullptr, false);
    return value.is_discarded() ? Value() : value;
}

inline void Read(const Value& value, std::string& into) {
    if (value.is_string()) into = value.get<std::string>();
}
inline void Read(const Value& value, std::optional<std::string>& into) {
    if (value.is_string()) into = value.get<std::string>();
}
template <class Number>
    requires std::is_arithmetic_v<Number>
void Read(const Value& value, Number& into) {
    if (value.is_number() || value.is_boolean()) into = value.get<Number>();
}
template <class E>
    requires std::is_enum_v<E>
void Read(const Value& value, E& into) {
    if (value.is_string()) into = FromName<E>(value.get_ref<const std::string&>()).value_or(into);
}
template <class T>
void Read(const Value& value, std::vector<T>& into) {
    if (!value.is_array()) return;
    into.clear();
    for (const Value& element : value) Read(element, into.emplace_back());
}
template <class T>
void Read(const Value& value, std::optional<std::vector<T>>& into) {
    if (value.is_array()) Read(value, into.emplace());
}
template <class T>
void Read(const Value& value, std::optional<Range<T>>& into) {
    std::vector<T> bounds;
    Read(value, bounds);
    into = Range<T>::InitFromArray(bounds);
}
// A member of an object; one that is missing changes nothing.
template <class T>
void Read(const Value& object, const char* key, T& into) {
    if (!object.is_object()) return;
    if (const auto found = object.find(key); found != object.end()) Read(*found, into);
}

}  // namespace Json
