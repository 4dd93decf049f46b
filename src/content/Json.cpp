/*
 * Scans JSON text for size, nesting and member counts before parsing it, and writes objects back
 * to text. IsModest() has to pass before the parser builds anything. The Read() overloads leave
 * their target alone when the type doesn't fit.
 */
#include "content/Json.h"

#include <array>

// Looks at the text alone: read first and measured then, it would already have done its harm.
static bool IsModest(std::string_view text, std::size_t mostMembers) {
    if (text.size() > Json::kLongestText) return false;
    std::array<std::size_t, Json::kDeepest + 1> room{};  // left in the object or list that is open at each depth
    std::size_t depth = 0;
    bool isInString = false;
    for (std::size_t i = 0; i < text.size(); ++i) {
        const char c = text[i];
        // Within a string a backslash skips the character after it, so an escaped quote doesn't
        // end the string.
        if (c == '"') isInString = !isInString;
        else if (isInString) i += c == '\\';
        else if (c == '{' || c == '[') {
            if (++depth > Json::kDeepest) return false;
            room[depth] = c == '{' ? mostMembers : Json::kLongestList;
        } else if (c == ',') {
            // A list of n elements has n - 1 commas: with 500 allowed, 499 commas leave 1, and the
            // 500th refuses the text.
            if (--room[depth] == 0) return false;
        } else if (c == '}' || c == ']') {
            if (depth-- == 0) return false;
        }
    }
    return true;
}

std::optional<Json::Value> Json::TryParse(std::string_view text, std::size_t mostMembers) {
    if (!IsModest(text, mostMembers)) return {};
    Value value = Value::parse(text, nullptr, false);
    return value.is_discarded() ? std::nullopt : std::optional(std::move(value));
}

Json::Object::Object(std::initializer_list<Member> members) {
    for (const Member& member : members) _value[member.key] = member.value;
}

// Invalid UTF-8 becomes the replacement character; the default handler would throw.
std::string Json::Object::Text() const { return _value.dump(-1, ' ', false, Value::error_handler_t::replace); }

std::string_view Json::TextIn(const Value& value) {
    return value.is_string() ? std::string_view(value.get_ref<const std::string&>()) : std::string_view();
}

void Json::Read(const Value& value, std::string& into) {
    if (value.is_string()) into = value.get<std::string>();
}

void Json::Read(const Value& value, std::optional<std::string>& into) {
    if (value.is_string()) into = value.get<std::string>();
}
