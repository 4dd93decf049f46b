/*
 * Turns pictures into texels that OpenGL can take and keeps them in textures on the graphics card.
 * Texels flips the rows, multiplies colours by alpha and adds a margin; GpuTexture reserves the
 * memory and Upload fills it. Making or filling a texture raises `changes`, by which Batcher sees
 * that a frame with the same triangles may still look different.
 */
#include "engine/render/GpuTexture.h"

#include "engine/render/GlContext.h"

#include <algorithm>
#include <glm/common.hpp>

static std::uint32_t Premultiplied(const std::uint8_t* pixel) {
    const std::uint32_t alpha = pixel[3];
    // Adding 127 rounds to the nearest: 200 at alpha 128 gives 25,727 / 255, so 100. At alpha 255
    // the value stays the same.
    const auto channel = [alpha](std::uint32_t value) { return (value * alpha + 127) / 255; };
    return channel(pixel[0]) | channel(pixel[1]) << 8 | channel(pixel[2]) << 16 | alpha << 24;
}

Texels::Texels(const Picture& picture, int margin) : size(picture.size + 2 * margin) {
    data.resize(std::size_t(size.x) * size.y);
    std::uint32_t* out = data.data();
    std::uint32_t common = ~0u;
    for (int y = 0; y < size.y; ++y) {
        // Counts rows from the bottom and repeats the edge in the margin. With 4 rows and a margin
        // of 1, y 0 and 1 both read row 3, and y 4 and 5 read row 0.
        const int row = picture.size.y - 1 - std::clamp(y - margin, 0, picture.size.y - 1);
        for (int x = 0; x < size.x; ++x) {
            *out = Premultiplied(picture.At(std::clamp(x - margin, 0, picture.size.x - 1), row));
            common &= *out++;
        }
    }
    // The top byte stays 255 only if every texel had alpha 255, margin included.
    isOpaque = common >> 24 == 255;
}

GpuTexture::GpuTexture(glm::ivec2 size, Use use) : _size(size), _use(use), _context(GlContext::current) {
    ++changes;
    if (!_context) return;
    glGenTextures(1, &_id);
    glBindTexture(GL_TEXTURE_2D, _id);
    const GLint wrap = use == Use::RepeatingPicture ? GL_REPEAT : GL_CLAMP_TO_EDGE;
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, wrap);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, wrap);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
    // The default filter needs smaller versions, without which the texture couldn't be used.
    // Batcher switches it later where there are some.
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
    // Reserves memory without filling it; the contents are undefined until something is uploaded
    // or drawn.
    glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA, size.x, size.y, 0, GL_RGBA, GL_UNSIGNED_BYTE, nullptr);
    if (use != Use::Target) return;

    glGenFramebuffers(1, &_framebuffer);
    glBindFramebuffer(GL_FRAMEBUFFER, _framebuffer);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, _id, 0);
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
}

GpuTexture::~GpuTexture() {
    if (!_context || _context != GlContext::current) return;
    glDeleteTextures(1, &_id);
    if (_framebuffer) glDeleteFramebuffers(1, &_framebuffer);
}

void GpuTexture::Upload(glm::ivec2 lowerLeft, const Texels& texels) {
    ++changes;
    if (!_context || _context != GlContext::current) return;
    glBindTexture(GL_TEXTURE_2D, _id);
    glTexSubImage2D(GL_TEXTURE_2D, 0, lowerLeft.x, lowerLeft.y, texels.size.x, texels.size.y, GL_RGBA, GL_UNSIGNED_BYTE,
                    texels.data.data());
    // With mipmaps `texels` must cover the whole texture, and its data must hold the smaller
    // versions right behind the full one.
    if (!hasMipmaps()) return;
    const std::uint32_t* next = texels.data.data();
    glm::ivec2 size = texels.size;
    // Halves each side down to 1: from 8 x 2 come 4 x 1, 2 x 1 and 1 x 1. `next` skips the version
    // before, here 16, 4 and 2 texels.
    for (int level = 1; size != glm::ivec2(1); ++level) {
        next += std::size_t(size.x) * size.y;
        size = glm::max(size / 2, 1);
        glTexImage2D(GL_TEXTURE_2D, level, GL_RGBA, size.x, size.y, 0, GL_RGBA, GL_UNSIGNED_BYTE, next);
    }
}
