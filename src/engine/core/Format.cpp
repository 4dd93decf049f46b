/*
 * Fills numbered placeholders in a pattern from arguments that are text already, and picks word
 * forms by a replaceable plural rule. Inserted text goes straight to the result and isn't searched
 * for placeholders.
 */
#include "engine/core/Format.h"

// The comparison becomes an index: 1 gives form 0, while 0 and 5 give form 1.
static PluralRule _pluralRule = [](long long number) -> std::size_t { return number != 1; };

void SetPluralRule(PluralRule rule) { _pluralRule = rule; }

// The form among "coin|coins" that goes with the number; the last one with anything else.
static std::string_view ChooseForm(std::string_view forms, const std::string& argument) {
    long long number = 0;
    const auto [end, error] = std::from_chars(argument.data(), argument.data() + argument.size(), number);
    const bool isNumber = error == std::errc() && end == argument.data() + argument.size();
    // Cuts one form per round: 5 with "coin|coins" cuts once and leaves "coins". Running out of
    // bars ends it at the last form, which is also how npos works for "2.5".
    for (std::size_t left = isNumber ? _pluralRule(number) : std::string_view::npos; left > 0; --left) {
        const std::size_t bar = forms.find('|');
        if (bar == std::string_view::npos) break;
        forms.remove_prefix(bar + 1);
    }
    return forms.substr(0, forms.find('|'));
}

std::string FormatArguments(std::string_view pattern, std::initializer_list<std::string> arguments) {
    std::string result;
    while (!pattern.empty()) {
        const std::size_t open = pattern.find('{');
        result += pattern.substr(0, open);
        if (open == std::string_view::npos) break;
        pattern.remove_prefix(open);

        std::size_t index = 0;
        const char* end = pattern.data() + pattern.size();
        const auto [next, error] = std::from_chars(pattern.data() + 1, end, index);
        const std::size_t close = pattern.find('}');
        const std::size_t after = next - pattern.data();
        if (error != std::errc() || close == std::string_view::npos || index >= arguments.size() ||
            (after != close && *next != '|')) {
            // Keeps just the brace and reads on behind it, so "{x} {0}" still gets its {0} filled.
            result += '{';
            pattern.remove_prefix(1);
            continue;
        }
        const std::string& argument = arguments.begin()[index];
        // For "{0|coin|coins}" after is 2 and close is 13, which passes on the 10 characters
        // "coin|coins".
        result += after == close ? argument : ChooseForm(pattern.substr(after + 1, close - after - 1), argument);
        pattern.remove_prefix(close + 1);
    }
    return result;
}
