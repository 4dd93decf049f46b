#pragma once

#include "content/Wire.h"

// Records as text at once, for what is told or kept often: the text of Wire::Write(), without a value for each part.
namespace Wire {

// Puts the JSON text of a member behind what is there. One with an AppendTo(text) of its own does it itself.
template <class T>
void Append(std::string& text, const T& member);
void Append(std::string& text, const Value& value);
void Append(std::string& text, std::string_view string);

template <class T>
std::string Text(const T& member) {
    std::string text;
    Append(text, member);
    return text;
}

// A part of messages that is written once and told as it stands, to as many as there are.
class Written {
public:
    Written() = default;  // null
    explicit Written(std::string json) : _json(std::make_shared<std::string>(std::move(json))) {}
    std::string_view json() const { return _json ? std::string_view(*_json) : "null"; }
    void AppendTo(std::string& text) const { text += json(); }

private:
    std::shared_ptr<const std::string> _json;
};

// ---- How it is done

template <class T>
inline constexpr bool kIsList = false;
template <class T>
inline constexpr bool kIsList<std::vector<T>> = true;
template <class T>
inline constexpr bool kMayBeAbsent = false;
template <class T>
inline constexpr bool kMayBeAbsent<std::optional<T>> = true;
template <class T>
inline constexpr bool kMayBeAbsent<std::shared_ptr<T>> = true;

template <Record R>
void AppendRecord(std::string& text, const R& record, auto isWanted) {
    text += '{';
    const std::size_t start = text.size();
    R::Fields(record, [&](std::string_view key, const auto& member) {
        if constexpr (requires { member.has_value(); })
            if (!member) return;
        if (!isWanted(key)) return;
        if (text.size() > start) text += ',';
        text.append("\"").append(key).append("\":");
        Append(text, member);
    });
    text += '}';
}

template <class T>
void Append(std::string& text, const T& member) {
    if constexpr (requires { member.AppendTo(text); }) {
        member.AppendTo(text);
    } else if constexpr (Record<T>) {
        AppendRecord(text, member, [](std::string_view) { return true; });
    } else if constexpr (std::is_enum_v<T>) {
        Append(text, NameOf(member));
    } else if constexpr (std::is_same_v<T, bool>) {
        text += member ? "true" : "false";
    } else if constexpr (std::is_integral_v<T>) {
        char digits[24];
        text.append(digits, std::to_chars(digits, std::end(digits), member).ptr);
    } else if constexpr (std::is_same_v<T, Coord>) {
        Append(text, std::vector{member.x, member.z});
    } else if constexpr (std::is_same_v<T, std::string>) {
        Append(text, std::string_view(member));
    } else if constexpr (kMayBeAbsent<T>) {
        if (member)
            Append(text, *member);
        else
            text += "null";
    } else if constexpr (kIsList<T>) {
        text += '[';
        for (const auto& element : member) {
            if (&element != member.data()) text += ',';
            Append(text, element);
        }
        text += ']';
    } else {
        Append(text, Give(member, eAbsent::LEFT_OUT));
    }
}

// Only these members.
template <Record R>
std::string Text(const R& record, std::span<const std::string_view> keys) {
    std::string text;
    AppendRecord(text, record, [&](std::string_view key) { return std::ranges::find(keys, key) != keys.end(); });
    return text;
}

}  // namespace Wire
