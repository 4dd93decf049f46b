#pragma once

#include <cmath>
#include <limits>
#include <nlohmann/json.hpp>
#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "engine/core/EnumName.h"
#include "engine/core/Range.h"

// Reading JSON that may hold something else than expected: what doesn't fit leaves the value as it was.
namespace Json {

using Value = nlohmann::ordered_json;

// What a text may hold at most. More comes from no honest place, and would hold up the game or end it.
constexpr std::size_t kLongestText = 4 << 20;
constexpr std::size_t kDeepest = 32;
constexpr std::size_t kMostMembers = 500;   // of one object, which are told apart one by one
constexpr std::size_t kLongestList = 10000;

// Nothing for a text that isn't JSON or holds too much.
std::optional<Value> TryParse(std::string_view text, std::size_t mostMembers = kMostMembers);
// The same, but such a text reads as null.
inline Value Parse(std::string_view text) { return TryParse(text).value_or(Value()); }

// An object that is sent, its members in this order. Braces alone won't do: `Value{{"key", value}}` is at times a list.
class Object {
public:
    struct Member {
        // An absent value is written as null. Braces within braces don't compile: name the inner Object, too.
        template <class T>
        Member(std::string key, const T& value) : key(std::move(key)), value(value) {}
        template <class T>
        Member(std::string key, const std::optional<T>& value) : key(std::move(key)) {
            if (value) this->value = *value;
        }
        std::string key;
        Value value;
    };
    Object(std::initializer_list<Member> members = {});
    explicit Object(Value object) : _value(std::move(object)) {}
    operator const Value&() const { return _value; }
    std::string Text() const;

private:
    Value _value = Value::object();
};

// The text that it is; an empty one if it is none.
std::string_view TextIn(const Value& value);

void Read(const Value& value, std::string& into);
void Read(const Value& value, std::optional<std::string>& into);
// Seconds and milliseconds that mean something are smaller, and can be counted in whole numbers.
constexpr double kLargestReal = 1e15;
// Numbers and truth values stand for each other, as servers write both.
template <class Number>
    requires std::is_arithmetic_v<Number>
void Read(const Value& value, Number& into) {
    if (value.is_boolean()) into = static_cast<Number>(value.get<bool>());
    if (!value.is_number()) return;
    const double number = value.get<double>();
    if constexpr (std::is_same_v<Number, bool>) {
        into = number != 0;
    } else if constexpr (std::is_floating_point_v<Number>) {
        if (std::abs(number) <= kLargestReal) into = static_cast<Number>(number);
    } else {
        const double end = std::ldexp(1.0, std::numeric_limits<Number>::digits);
        if (number > (std::is_signed_v<Number> ? -end - 1 : -1.0) && number < end) into = value.get<Number>();
    }
}
template <class E>
    requires std::is_enum_v<E>
void Read(const Value& value, E& into) {
    into = FromName<E>(TextIn(value)).value_or(into);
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
