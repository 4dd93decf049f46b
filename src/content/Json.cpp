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
        if (c == '"') isInString = !isInString;
        else if (isInString) i += c == '\\';
        else if (c == '{' || c == '[') {
            if (++depth > Json::kDeepest) return false;
            room[depth] = c == '{' ? mostMembers : Json::kLongestList;
        } else if (c == ',') {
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
