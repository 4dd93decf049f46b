#include "engine/render/Texture.h"

#include <algorithm>

// Larger pictures get a texture of their own, with smaller versions of itself for when they are drawn far away.
static constexpr int kLargestOnPage = 160;

Texture::Texture(glm::ivec2 size, Wrap wrap) : _size(size), _wrap(wrap) {}

Texture::Texture(const Picture& picture, Wrap wrap) : Texture(picture.size, wrap) { Upload(picture); }

std::shared_ptr<Texture> Texture::RenderTarget(glm::ivec2 size) {
    auto texture = std::make_shared<Texture>(size);
    texture->_gpu = std::make_shared<GpuTexture>(size, GpuTexture::Use::Target);
    return texture;
}

bool Texture::sharesPage() const { return _wrap == Wrap::Clamp && std::max(_size.x, _size.y) <= kLargestOnPage; }

Texels Texture::Prepare(const Picture& picture) const { return Texels(picture, sharesPage() ? 1 : 0); }

void Texture::Upload(const Texels& texels) {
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
