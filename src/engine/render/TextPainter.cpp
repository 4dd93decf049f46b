/*
 * Measures how many screen pixels a unit of the layout covers, chooses from that and from the last
 * draw the size at which letters are made, and adds a quad for each shown letter that has an
 * image. Draw() runs DrawLetters() for the rim, if there is one, and then for the letters above
 * it. What it remembers sits in the TextLayout, so a layout drawn at two places in turn doesn't
 * count as at rest.
 */
#include "engine/render/TextPainter.h"

#include <algorithm>
#include <cmath>
#include <glm/geometric.hpp>

static constexpr float kLargestLetter = 220;  // pixels; larger ones are stretched
static constexpr float kBoldGrowth = 0.02f;

void TextPainter::Draw(TextLayout& text, const glm::mat4& transform, const glm::mat4& projection, glm::ivec2 viewSize,
                       const Color& tint, Batcher& batcher) {
    const auto onScreen = [&](glm::vec2 point) {
        const glm::vec4 clip = projection * (transform * glm::vec4(point, 0, 1));
        return (glm::vec2(clip) / clip.w * 0.5f + 0.5f) * glm::vec2(viewSize);
    };
    const Rect& box = text.box();
    const glm::vec2 origin = onScreen(box.min());
    const glm::vec2 along = onScreen(box.min() + glm::vec2(0, 1)) - origin;
    const float pixelsPerUnit = glm::length(along);
    // Negated so that NaN ends here too, before it gets into the remembered sizes.
    if (!(pixelsPerUnit > 0) || !std::isfinite(pixelsPerUnit)) return;

    const bool sameSize = std::abs(pixelsPerUnit - text._lastPixelsPerUnit) < 1e-4f * pixelsPerUnit;
    const bool atRest = sameSize && origin == text._lastOrigin;
    text._lastPixelsPerUnit = pixelsPerUnit;
    text._lastOrigin = origin;
    // A size seen twice in a row is used exactly, and a shrinking text keeps its larger letters.
    // Growing from 1 to 1.1 sets 1.375, which lasts until the growth passes that or stops.
    if (sameSize || text._drawnPixelsPerUnit == 0) {
        text._drawnPixelsPerUnit = pixelsPerUnit;
    } else if (pixelsPerUnit > text._drawnPixelsPerUnit) {
        text._drawnPixelsPerUnit = pixelsPerUnit * 1.25f;  // with room to grow, so as not to draw letters every frame
    }

    glm::mat4 placed = transform;
    // Shifts an upright text by less than a pixel: a baseline at 100.3 with 2 pixels per unit
    // moves by -0.15 units, to 100.
    if (atRest && std::abs(along.x) < 1e-3f * pixelsPerUnit && !text.letters().empty()) {
        const float baseline = onScreen(text.letters().front().position).y;
        placed[3] += transform[1] * ((std::round(baseline) - baseline) / pixelsPerUnit);
    }
    Pass pass{placed, text._drawnPixelsPerUnit, 0, nullptr, tint};
    if (text.style().rimWidth > 0) {
        pass.growth = text.style().rimWidth / 2;
        pass.color = &text.style().rimColor;
        DrawLetters(text, pass, batcher);
        pass.growth = 0;
        pass.color = nullptr;
    }
    DrawLetters(text, pass, batcher);
}

void TextPainter::DrawLetters(TextLayout& text, const Pass& pass, Batcher& batcher) {
    const int visible = text.visibleCharacters();
    const Color own = (pass.color ? *pass.color : text.style().color) * pass.tint;
    Batcher::State state;
    for (const TextLayout::Letter& letter : text.letters()) {
        if (visible >= 0 && letter.character >= visible) continue;
        const float wanted = std::round(letter.size * pass.pixelsPerUnit * 8) / 8;
        const float pixelSize = std::clamp(wanted, 1.0f, kLargestLetter);
        const float growth = pass.growth + (letter.bold ? kBoldGrowth : 0);
        const GlyphCache::Image& image = _glyphs.Get(*letter.face, letter.glyph, pixelSize, growth);
        if (!image.place) continue;
        // From the image's pixels back to units: size 330 made at 220 pixels is stretched 1.5
        // times.
        const float scale = letter.size / pixelSize;
        const glm::vec2 low = letter.position + image.bounds.min() * scale;
        const glm::vec2 high = letter.position + image.bounds.max() * scale;
        // A tag's colour takes only the tint's alpha, and the rim ignores tags.
        const bool isTagged = letter.color && !pass.color;
        const Color color = isTagged ? letter.color->WithAlpha(letter.color->a * pass.tint.a) : own;
        batcher.AddQuad(image.place->page, state, pass.transform, low, high, image.uv.min(), image.uv.max(),
                        color.Packed());
    }
}
