#include "engine/render/GlyphCache.h"

#include "engine/render/FontFace.h"

#include <functional>

static constexpr std::size_t kMostPixels = 3ul * TextureAtlas::kPageSize * TextureAtlas::kPageSize;
static constexpr int kMargin = 1;  // clear pixels around a letter, for smooth edges

std::size_t GlyphCache::Hash::operator()(const Key& key) const {
    std::size_t hash = std::hash<const void*>()(key.face);
    for (std::size_t part :
         {std::size_t(key.glyph), std::hash<float>()(key.pixelSize), std::hash<float>()(key.growth)}) {
        hash = (hash ^ part) * 0x9E3779B97F4A7C15ull;
        hash ^= hash >> 32;
    }
    return hash;
}

const GlyphCache::Image& GlyphCache::Get(const FontFace& face, std::uint32_t glyph, float pixelSize, float growth) {
    const auto [entry, isNew] = _images.try_emplace({&face, glyph, pixelSize, growth});
    Image& image = entry->second;
    if (!isNew) return image;
    const FontFace::Image drawn = face.Draw(glyph, pixelSize, growth);
    // Some scripts write whole sentences as one letter, which no page could hold on a large screen.
    const bool isTooWide = drawn.size.x + 2 * kMargin > TextureAtlas::kPageSize;
    if (drawn.coverage.empty() || isTooWide) return image;

    Texels texels;
    texels.size = drawn.size + 2 * kMargin;
    texels.data.resize(std::size_t(texels.size.x) * texels.size.y);
    for (int y = 0; y < drawn.size.y; ++y) {
        for (int x = 0; x < drawn.size.x; ++x) {
            texels.data[std::size_t(y + kMargin) * texels.size.x + x + kMargin] =
                drawn.coverage[std::size_t(y) * drawn.size.x + x] * 0x01010101u;
        }
    }
    image.place = TextureAtlas::Add(texels);
    // To the middle of the outermost texels: beyond it a shrunken letter would show its neighbours in the atlas.
    static constexpr float kInset = .5f;
    image.uv = image.place->Region(kInset);
    image.bounds = {float(drawn.lowerLeft.x - kMargin) + kInset, float(drawn.lowerLeft.y - kMargin) + kInset,
                    float(texels.size.x) - 2 * kInset, float(texels.size.y) - 2 * kInset};
    _pixels += texels.data.size();
    return image;
}

void GlyphCache::Trim() {
    if (_pixels < kMostPixels) return;
    _images.clear();
    _pixels = 0;
}
