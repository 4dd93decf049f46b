#include "engine/render/Texture.h"

#include <algorithm>
#include <glm/common.hpp>
#include <vector>

// Larger pictures get a texture of their own, with smaller versions of itself for when they are drawn far away.
static constexpr int kLargestOnPage = 160;

// Between two pixels, all four channels at once; `part` of 256 comes from the second.
static std::uint32_t Mix(std::uint32_t a, std::uint32_t b, std::uint32_t part) {
    constexpr std::uint32_t kEven = 0x00FF00FF, kHalf = 0x00800080;
    const std::uint32_t even = ((a & kEven) * (256 - part) + (b & kEven) * part + kHalf) >> 8 & kEven;
    const std::uint32_t odd = ((a >> 8 & kEven) * (256 - part) + (b >> 8 & kEven) * part + kHalf) & ~kEven;
    return even | odd;
}

// Puts the picture half as large behind its pixels, then that one's half, down to a single pixel.
static void AddMipmaps(Texels& texels) {
    struct Between {
        int first, second;
        std::uint32_t part;
    };
    const auto between = [](int i, int from, int to) {
        const int place = std::max(0, int((2 * i + 1) * 128l * from / to) - 128);  // in 256ths of a pixel
        return Between{place / 256, std::min(place / 256 + 1, from - 1), std::uint32_t(place % 256)};
    };
    auto& data = texels.data;
    data.reserve(data.size() * 3 / 2 + 32);
    glm::ivec2 size = texels.size;
    for (std::size_t start = 0; size != glm::ivec2(1);) {
        const glm::ivec2 half = glm::max(size / 2, 1);
        std::vector<Between> columns;
        for (int x = 0; x < half.x; ++x) columns.push_back(between(x, size.x, half.x));
        for (int y = 0; y < half.y; ++y) {
            const Between rows = between(y, size.y, half.y);
            const std::size_t low = start + std::size_t(rows.first) * size.x;
            const std::size_t high = start + std::size_t(rows.second) * size.x;
            for (const auto& [first, second, part] : columns) {
                data.push_back(Mix(Mix(data[low + first], data[low + second], part),
                                   Mix(data[high + first], data[high + second], part), rows.part));
            }
        }
        start += std::size_t(size.x) * size.y;
        size = half;
    }
}

// Large pictures are mostly air around a tree or some clouds, which costs as much to draw as what one sees. Looks at squares
// of the picture, with a margin for its smaller versions, and puts together those that lie side by side.
static std::vector<Texels::Part> FindVisible(const Texels& texels) {
    static constexpr int kSquare = 32, kMargin = 8;
    const glm::ivec2 size = texels.size;
    const auto isSeen = [&](glm::ivec2 corner) {
        const glm::ivec2 low = glm::max(corner - kMargin, 0), high = glm::min(corner + kSquare + kMargin, size);
        for (int y = low.y; y < high.y; ++y) {
            const std::uint32_t* row = &texels.data[std::size_t(y) * size.x];
            if (std::any_of(row + low.x, row + high.x, [](std::uint32_t texel) { return texel != 0; })) return true;
        }
        return false;
    };
    std::vector<Texels::Part> visible;
    const auto add = [&](glm::ivec2 from, glm::ivec2 to) {
        const glm::vec2 low = glm::vec2(from) / glm::vec2(size), high = glm::vec2(glm::min(to, size)) / glm::vec2(size);
        const auto below = std::ranges::find_if(visible, [&](const Texels::Part& part) {
            return part.low.x == low.x && part.high == glm::vec2(high.x, low.y);
        });
        if (below == visible.end()) visible.push_back({low, high});
        else below->high = high;
    };
    for (int y = 0; y < size.y; y += kSquare) {
        int start = -1;
        for (int x = 0; x < size.x + kSquare; x += kSquare) {
            const bool isIn = x < size.x && isSeen({x, y});
            if (isIn && start < 0) start = x;
            if (isIn || start < 0) continue;
            add({start, y}, {x, y + kSquare});
            start = -1;
        }
    }
    if (visible.empty()) visible.emplace_back();  // nothing at all
    return visible;
}

Texture::Texture(glm::ivec2 size, Wrap wrap) : _size(size), _wrap(wrap) {}

Texture::Texture(const Picture& picture, Wrap wrap) : Texture(picture.size, wrap) { Upload(picture); }

std::shared_ptr<Texture> Texture::RenderTarget(glm::ivec2 size) {
    auto texture = std::make_shared<Texture>(size);
    texture->_gpu = std::make_shared<GpuTexture>(size, GpuTexture::Use::Target);
    return texture;
}

bool Texture::sharesPage() const { return _wrap == Wrap::Clamp && std::max(_size.x, _size.y) <= kLargestOnPage; }

// The driver would take a frame for the mipmaps; this may run on the loader's thread.
Texels Texture::Prepare(const Picture& picture) const {
    Texels texels(picture, sharesPage() ? 1 : 0);
    if (_wrap == Wrap::Clamp && !sharesPage() && !texels.isOpaque) texels.visible = FindVisible(texels);
    if (!sharesPage()) AddMipmaps(texels);
    return texels;
}

void Texture::Upload(const Texels& texels) {
    _isOpaque = texels.isOpaque;
    _visible = texels.visible;
    if (sharesPage()) {
        _place = TextureAtlas::Add(texels);
        _gpu = _place->page;
        _region = _place->Region(1);
    } else {
        const bool repeats = _wrap == Wrap::Repeat;
        _gpu = std::make_shared<GpuTexture>(texels.size, repeats ? GpuTexture::Use::RepeatingPicture
                                                                 : GpuTexture::Use::Picture);
        _gpu->Upload({0, 0}, texels);
    }
}
