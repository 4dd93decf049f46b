#pragma once

#include <cstdint>
#include <glm/vec2.hpp>
#include <span>
#include <string>
#include <vector>

struct FT_FaceRec_;
struct hb_font_t;

// Where a font lies: a file, and which of the fonts in it.
struct FontFile {
    std::string path;
    int index = 0;
};

// One font file: tells which letters it has, sets them in a row and draws them. Lengths are parts of the letter size.
class FontFace {
public:
    struct Glyph {
        std::uint32_t id;
        int character;  // index of the first character it stands for
        float advance;
        glm::vec2 offset;
    };

    // A letter in grey, lowest row first; `lowerLeft` is its place relative to the pen, in pixels.
    struct Image {
        glm::ivec2 size{0, 0};
        glm::ivec2 lowerLeft{0, 0};
        std::vector<std::uint8_t> coverage;
    };

    // `fatness` is how far the letters grow on all sides. Throws std::runtime_error when the file is no font.
    FontFace(const FontFile& file, float fatness);
    ~FontFace();
    FontFace(const FontFace&) = delete;
    FontFace& operator=(const FontFace&) = delete;

    bool Has(char32_t character) const;
    std::vector<Glyph> Shape(std::span<const char32_t> characters) const;

    // `growth` comes on top of the face's own fatness.
    Image Draw(std::uint32_t glyph, float pixelSize, float growth) const;

private:
    const float _fatness;
    FT_FaceRec_* _face = nullptr;
    hb_font_t* _shaper = nullptr;
    float _unitsPerSize = 1;
};
