#pragma once

#include "engine/core/Color.h"

#include <optional>
#include <string_view>
#include <vector>

// A character to show, with what the tags around it say.
struct TextCharacter {
    char32_t code;
    int start;  // in UTF-16 units from the beginning of the readable text
    float size;
    std::optional<Color> color;
    bool bold;
};

// Reads <color=#RRGGBB[AA]>, <size=N>, <b> and their </...>, unless `markup` is off. What is no tag stays text, and
// so does a closing tag without an opening one. Broken UTF-8 becomes U+FFFD.
std::vector<TextCharacter> ReadMarkup(std::string_view utf8, bool markup, float size);
