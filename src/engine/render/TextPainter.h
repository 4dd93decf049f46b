#pragma once

#include "engine/render/Batcher.h"
#include "engine/render/GlyphCache.h"
#include "engine/render/TextLayout.h"

#include <glm/mat4x4.hpp>

// Draws texts with letters made for the size they have on the screen.
class TextPainter {
public:
    void Draw(TextLayout& text, const glm::mat4& transform, const glm::mat4& projection, glm::ivec2 viewSize,
              const Color& tint, Batcher& batcher);

    // Between frames.
    void Trim() { _glyphs.Trim(); }

private:
    struct Pass {
        const glm::mat4& transform;
        float pixelsPerUnit;
        float growth;
        const Color* color;  // of all letters; none: each its own
        const Color& tint;
    };
    void DrawLetters(TextLayout& text, const Pass& pass, Batcher& batcher);

    GlyphCache _glyphs;
};
