#include "engine/core/Format.h"

std::string FormatArguments(std::string_view pattern, std::initializer_list<std::string> arguments) {
    std::string result;
    while (!pattern.empty()) {
        const size_t open = pattern.find('{');
        result += pattern.substr(0, open);
        if (open == std::string_view::npos) break;
        pattern.remove_prefix(open);

        size_t index = 0;
        const char* end = pattern.data() + pattern.size();
        const auto [close, error] = std::from_chars(pattern.data() + 1, end, index);
        const bool filled = error == std::errc() && close != end && *close == '}' && index < arguments.size();
        const size_t length = filled ? close + 1 - pattern.data() : 1;
        result += filled ? std::string_view(arguments.begin()[index]) : pattern.substr(0, length);
        pattern.remove_prefix(length);
    }
    return result;
}
