#pragma once

#include <functional>
#include <string>
#include <string_view>

// One value of a table like {"entry": {"field": value, "other": [1, 2]}}.
struct JsonCell {
    std::string_view entry, field;
    std::size_t index = 0;  // in a list
    std::string_view text;  // of a word
    float number = 0;
};

// Shows all words and numbers of a table, in the order of the text, and answers what is wrong with it, or "". Tables of
// thousands of entries would take long to be built as trees first.
std::string ReadJsonTable(std::string_view text, const std::function<void(const JsonCell&)>& see);
