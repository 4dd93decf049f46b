/*
 * Opens a font file twice, with HarfBuzz to set characters in a row and with FreeType to look them
 * up and draw them. Shape returns glyph ids that have a meaning in this file alone, so they must
 * go to Draw of the same face. Its lengths are parts of the letter size, while Draw works in
 * pixels.
 */
#include "engine/render/FontFace.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_GLYPH_H
#include FT_STROKER_H
#include <cmath>
#include <hb.h>
#include <stdexcept>

static FT_Library Library() {
    static const FT_Library library = [] {
        FT_Library opened = nullptr;
        if (FT_Init_FreeType(&opened)) throw std::runtime_error("FreeType doesn't start");
        return opened;
    }();
    return library;
}

FontFace::FontFace(const FontFile& file, float fatness) : _fatness(fatness) {
    if (FT_New_Face(Library(), file.path.c_str(), file.index, &_face)) {
        throw std::runtime_error("Not a font: " + file.path);
    }
    hb_blob_t* blob = hb_blob_create_from_file(file.path.c_str());
    hb_face_t* face = hb_face_create(blob, unsigned(file.index));
    _shaper = hb_font_create(face);
    // A HarfBuzz font starts out with this scale, so Shape gets its positions in font units. An
    // advance of 600 with 1000 units per size becomes 0.6, or 24 pixels at size 40.
    _unitsPerSize = float(hb_face_get_upem(face));
    // The font keeps its own reference to the face, and the face to the blob, so both can be let
    // go here.
    hb_face_destroy(face);
    hb_blob_destroy(blob);
}

FontFace::~FontFace() {
    hb_font_destroy(_shaper);
    FT_Done_Face(_face);
}

// Glyph 0 is what a font shows for characters it lacks.
bool FontFace::Has(char32_t character) const { return FT_Get_Char_Index(_face, character) != 0; }

std::vector<FontFace::Glyph> FontFace::Shape(std::span<const char32_t> characters) const {
    hb_buffer_t* buffer = hb_buffer_create();
    hb_buffer_add_codepoints(buffer, reinterpret_cast<const hb_codepoint_t*>(characters.data()), int(characters.size()),
                             0, int(characters.size()));
    // Shaping needs direction and script, which are guessed from the characters themselves.
    hb_buffer_guess_segment_properties(buffer);
    hb_shape(_shaper, buffer, nullptr, 0);
    unsigned count = 0;
    const hb_glyph_info_t* infos = hb_buffer_get_glyph_infos(buffer, &count);
    const hb_glyph_position_t* positions = hb_buffer_get_glyph_positions(buffer, &count);
    std::vector<Glyph> glyphs;
    glyphs.reserve(count);
    for (unsigned i = 0; i < count; ++i) {
        // `cluster` is the index in `characters`, since they were added as whole code points.
        // Several characters may become one glyph, and one character several.
        glyphs.push_back({infos[i].codepoint, int(infos[i].cluster), float(positions[i].x_advance) / _unitsPerSize,
                          glm::vec2(positions[i].x_offset, positions[i].y_offset) / _unitsPerSize});
    }
    hb_buffer_destroy(buffer);
    return glyphs;
}

FontFace::Image FontFace::Draw(std::uint32_t glyphId, float pixelSize, float growth) const {
    Image image;
    FT_Glyph glyph = nullptr;
    // FreeType counts in 64ths of a point, and at 72 dpi a point is a pixel: size 20.5 gives 1312.
    // A failure returns an empty image, which GlyphCache treats like a letter without ink.
    if (FT_Set_Char_Size(_face, 0, FT_F26Dot6(std::lround(pixelSize * 64)), 72, 72) ||
        FT_Load_Glyph(_face, glyphId, FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP) || FT_Get_Glyph(_face->glyph, &glyph)) {
        return image;
    }
    // Also in 64ths of a pixel: fatness 0.025 at size 40 without growth gives 64, one pixel.
    const auto radius = FT_Fixed(std::lround((_fatness + growth) * pixelSize * 64));
    if (radius > 0 && glyph->format == FT_GLYPH_FORMAT_OUTLINE) {
        FT_Stroker stroker = nullptr;
        FT_Stroker_New(Library(), &stroker);
        FT_Stroker_Set(stroker, radius, FT_STROKER_LINECAP_ROUND, FT_STROKER_LINEJOIN_ROUND, 0);
        // Takes the outer border alone, so that the letter grows outwards and stays filled. The
        // old glyph is freed and replaced.
        FT_Glyph_StrokeBorder(&glyph, stroker, false, true);
        FT_Stroker_Done(stroker);
    }
    if (!FT_Glyph_To_Bitmap(&glyph, FT_RENDER_MODE_NORMAL, nullptr, true)) {
        const auto* drawn = reinterpret_cast<FT_BitmapGlyph>(glyph);
        const FT_Bitmap& bitmap = drawn->bitmap;
        image.size = {int(bitmap.width), int(bitmap.rows)};
        // `top` is measured from the baseline up to the top row: 30 with 38 rows puts the lower
        // edge at -8.
        image.lowerLeft = {drawn->left, drawn->top - int(bitmap.rows)};
        image.coverage.reserve(std::size_t(bitmap.width) * bitmap.rows);
        // FreeType's first row is the top one, ours the lowest. `pitch` may exceed the width, so
        // rows are copied one by one without their padding.
        for (int y = int(bitmap.rows) - 1; y >= 0; --y) {
            const std::uint8_t* row = bitmap.buffer + std::ptrdiff_t(y) * bitmap.pitch;
            image.coverage.insert(image.coverage.end(), row, row + bitmap.width);
        }
    }
    FT_Done_Glyph(glyph);
    return image;
}
