#pragma once

#include <string>
#include <string_view>
#include <vector>

// The pieces of a text between the separators, empty ones included.
inline std::vector<std::string_view> Split(std::string_view text, std::string_view separator) {
    std::vector<std::string_view> pieces;
    for (;;) {
        const auto end = text.find(separator);
        pieces.push_back(text.substr(0, end));
        if (end == std::string_view::npos) return pieces;
        text.remove_prefix(end + separator.size());
    }
}
// The pieces would outlive a text that nobody keeps.
std::vector<std::string_view> Split(std::string&& text, std::string_view separator) = delete;
