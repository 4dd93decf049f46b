#pragma once

#include "engine/render/TextureAtlas.h"

#include <cstdint>
#include <glm/vec2.hpp>
#include <memory>
#include <unordered_map>

class FontFace;

// The letters drawn lately, on pages of the texture atlas.
class GlyphCache {
public:
    struct Image {
        std::unique_ptr<TextureAtlas::Place> place;  // none for a letter without ink
        Rect bounds;                                 // around the pen, in pixels
        Rect uv;
    };

    const Image& Get(const FontFace& face, std::uint32_t glyph, float pixelSize, float growth);

    // Between frames: starts afresh when letters of bygone sizes fill the atlas.
    void Trim();

private:
    struct Key {
        const FontFace* face;
        std::uint32_t glyph;
        float pixelSize;
        float growth;

        bool operator==(const Key&) const = default;
    };
    struct Hash {
        std::size_t operator()(const Key& key) const;
    };

    std::unordered_map<Key, Image, Hash> _images;
    std::size_t _pixels = 0;
};
