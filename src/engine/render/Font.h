#pragma once

#include <string_view>

class FontFace;

// The game's typeface and its stand-ins for scripts it lacks. One set for the whole program.
class Font {
public:
    // Starts looking for the font files in the background, so that the first text needn't wait. Optional.
    static void Prepare();

    // Chinese, Japanese and Korean write some shared characters differently: "ja", "ko", "zh-Hans", "zh-Hant".
    // Texts already set change when they are set again.
    static void SetLanguage(std::string_view language);

    // The font that draws this character best.
    static const FontFace& For(char32_t character);
};
