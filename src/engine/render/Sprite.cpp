/*
 * Relates a rectangle in pixels to texture coordinates and answers questions about opacity at
 * single points. The opacity is stored apart from the texture: FromPicture() fills it at once,
 * other sprites on the first question.
 */
#include "engine/render/Sprite.h"

#include <algorithm>
#include <glm/common.hpp>

Sprite::Sprite(std::shared_ptr<Texture> texture, Options options)
    : _texture(std::move(texture)),
      _border(options.border),
      _pivot(options.pivot),
      _pixelsPerUnit(options.pixelsPerUnit),
      _source(std::move(options.source)) {
    // Without a texture a size of 4 x 4 stands in, which keeps the divisions below valid. A
    // rectangle at x 32, 64 wide, on a texture 128 wide gets the uv start 0.25 and width 0.5.
    const glm::vec2 whole = _texture ? glm::vec2(_texture->size()) : glm::vec2(4);
    _rect = options.rect.value_or(Rect{0, 0, whole.x, whole.y});
    _uv = {_rect.x / whole.x, _rect.y / whole.y, _rect.width / whole.x, _rect.height / whole.y};
}

// Members are set up in the order of their declaration: the picture must be in place before the
// texture asks for its size and the texels are made from it.
Sprite::Prepared::Prepared(Picture taken)
    : picture(std::move(taken)), texture(std::make_shared<Texture>(picture.size)), texels(texture->Prepare(picture)) {}

std::shared_ptr<const Sprite> Sprite::FromPicture(const Prepared& prepared) {
    prepared.texture->Upload(prepared.texels);
    auto sprite = std::make_shared<Sprite>(prepared.texture, Options{});
    // These options have no source to decode later, so the opacity is taken while the picture is
    // at hand.
    sprite->TakeAlpha(prepared.picture);
    return sprite;
}

const std::shared_ptr<const Sprite>& Sprite::White() {
    static const std::shared_ptr<const Sprite> white = std::make_shared<Sprite>(nullptr, Options{});
    return white;
}

void Sprite::TakeAlpha(const Picture& picture) const {
    const int left = int(_rect.x), bottom = int(_rect.y), width = int(_rect.width), height = int(_rect.height);
    _alpha.assign(std::size_t(width) * height, 0);
    for (int y = 0; y < height; ++y) {
        // Rows of the picture run downwards, those of the rectangle upwards: with a height of 100
        // and a bottom of 20, the lowest row is 79. Places beyond the picture keep opacity 0.
        const int row = picture.size.y - 1 - bottom - y;
        if (row < 0 || row >= picture.size.y) continue;
        for (int x = 0; x < width && left + x < picture.size.x; ++x) {
            _alpha[std::size_t(y) * width + x] = picture.At(left + x, row)[3];
        }
    }
}

// An empty vector means not read yet. Without a source, or if it yields no picture, the whole
// sprite counts as opaque.
const std::vector<std::uint8_t>& Sprite::Alpha() const {
    if (!_alpha.empty()) return _alpha;
    const auto picture = _source ? _source() : std::nullopt;
    if (picture) {
        TakeAlpha(*picture);
    } else {
        _alpha.assign(std::size_t(_rect.width) * std::size_t(_rect.height), 255);
    }
    return _alpha;
}

float Sprite::AlphaAt(glm::vec2 point) const {
    if (!Rect{0, 0, 1, 1}.Contains(point)) return 0;
    const std::size_t x = std::size_t(point.x * _rect.width), y = std::size_t(point.y * _rect.height);
    return float(Alpha()[y * std::size_t(_rect.width) + x]) / 255;
}
