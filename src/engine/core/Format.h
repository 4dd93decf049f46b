#pragma once

#include <charconv>
#include <concepts>
#include <initializer_list>
#include <optional>
#include <string>
#include <string_view>

// Which form of a word goes with a number: 0 for the first one. Languages differ; without a rule 1 has a form of its own.
using PluralRule = std::size_t (*)(long long number);
void SetPluralRule(PluralRule rule);

std::string FormatArguments(std::string_view pattern, std::initializer_list<std::string> arguments);

// How a value reads inside a text: numbers in plain decimal, an absent text as nothing.
inline std::string ToText(std::string_view value) { return std::string(value); }
inline std::string ToText(const std::string& value) { return value; }
inline std::string ToText(const char* value) { return value; }
inline std::string ToText(const std::optional<std::string>& value) { return value.value_or(""); }
template <std::integral T>
std::string ToText(T value) {
    return std::to_string(value);
}
template <std::floating_point T>
std::string ToText(T value) {
    char digits[512];
    return {digits, std::to_chars(digits, digits + sizeof digits, value, std::chars_format::fixed).ptr};
}

// Fills {0}, {1} and so on in the pattern, and chooses by a number in "{0} {0|coin|coins}". What has no value stays as
// it stands.
template <class... Values>
std::string Format(std::string_view pattern, const Values&... values) {
    return FormatArguments(pattern, {ToText(values)...});
}
// The same for a text that may be absent, which gives an empty one.
template <class... Values>
std::string Format(const std::optional<std::string>& pattern, const Values&... values) {
    return pattern ? FormatArguments(*pattern, {ToText(values)...}) : std::string();
}
inline std::string Format(const char* pattern, const auto&... values) {
    return Format(std::string_view(pattern), values...);
}
inline std::string Format(const std::string& pattern, const auto&... values) {
    return Format(std::string_view(pattern), values...);
}
