#pragma once

#include "engine/render/Picture.h"

#include <cstdint>
#include <glm/vec2.hpp>
#include <vector>

// Pixels the way the graphics card wants them: premultiplied alpha, lowest row first, then mipmaps.
struct Texels {
    glm::ivec2 size{0, 0};
    bool isOpaque = false;
    std::vector<std::uint32_t> data;

    struct Part {
        glm::vec2 low, high;  // corners, in texture coordinates; neighbours share them exactly
    };
    std::vector<Part> visible;  // nothing is seen elsewhere; none: it may be anywhere

    Texels() = default;

    // `margin` repeats the outermost pixels that many times on every side.
    explicit Texels(const Picture& picture, int margin = 0);
};

// One texture object of OpenGL. Without a window it exists, but holds nothing.
class GpuTexture {
public:
    enum class Use { Page, Picture, RepeatingPicture, Target };

    GpuTexture(glm::ivec2 size, Use use);
    ~GpuTexture();
    GpuTexture(const GpuTexture&) = delete;
    GpuTexture& operator=(const GpuTexture&) = delete;

    void Upload(glm::ivec2 lowerLeft, const Texels& texels);

    // How often any texture got other pixels.
    static inline int changes = 0;

    unsigned id() const { return _id; }
    unsigned framebuffer() const { return _framebuffer; }  // of a target
    glm::ivec2 size() const { return _size; }
    bool isPage() const { return _use == Use::Page; }
    bool hasMipmaps() const { return _use == Use::Picture || _use == Use::RepeatingPicture; }

private:
    glm::ivec2 _size;
    Use _use;
    int _context;
    unsigned _id = 0;
    unsigned _framebuffer = 0;
};
