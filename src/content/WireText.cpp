/*
 * Appends JSON straight to a growing text, without an intermediate string for values.
 */
#include "content/WireText.h"

void Wire::Append(std::string& text, const Value& value) {
    nlohmann::detail::serializer<Value>(nlohmann::detail::output_adapter<char>(text), ' ').dump(value, false, false, 0);
}

void Wire::Append(std::string& text, std::string_view string) {
    const auto isPlain = [](char c) { return c != '"' && c != '\\' && static_cast<unsigned char>(c) >= ' '; };
    // Quotes, backslashes and control characters need escaping, which the serializer does.
    if (!std::ranges::all_of(string, isPlain)) return Append(text, Value(string));
    text.append("\"").append(string).append("\"");
}
