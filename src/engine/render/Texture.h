#pragma once

#include "engine/render/Picture.h"
#include "engine/render/Rect.h"

#include <glm/vec2.hpp>
#include <memory>
#include <vector>

class GpuTexture;

// A picture to draw with, shared by whoever shows it. Its size is known from the start; the pixels may come later,
// and until then it draws nothing. Small pictures share pages of the texture atlas, which its users needn't know:
// texture coordinates always run from (0, 0) in the lower left to (1, 1) in the upper right of the picture.
class Texture {
public:
    enum class Wrap { Clamp, Repeat };

    // An empty texture of that size, for Upload() to fill.
    explicit Texture(glm::ivec2 size, Wrap wrap = Wrap::Clamp);
    explicit Texture(const Picture& picture, Wrap wrap = Wrap::Clamp);
    ~Texture();
    Texture(const Texture&) = delete;
    Texture& operator=(const Texture&) = delete;

    // A texture that can be drawn into (View::target) and then drawn with.
    static std::shared_ptr<Texture> RenderTarget(glm::ivec2 size);

    glm::ivec2 size() const { return _size; }
    Wrap wrap() const { return _wrap; }
    bool ready() const { return _gpu != nullptr; }

    // Replaces all pixels. A picture of another size is refused by an exception.
    void Upload(const Picture& picture);

    // Replaces a part; (x, y) counts from the upper left corner, as in Picture.
    void Update(glm::ivec2 upperLeft, const Picture& part);

    // What the renderer binds, and the part of it that holds this picture, in its texture coordinates.
    const GpuTexture* gpu() const { return _gpu.get(); }
    const Rect& region() const { return _region; }

private:
    glm::ivec2 _size;
    Wrap _wrap;
    std::shared_ptr<GpuTexture> _gpu;
    Rect _region{0, 0, 1, 1};
};
