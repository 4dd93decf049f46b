#pragma once

#include "engine/core/Rect.h"
#include "engine/render/GpuTexture.h"
#include "engine/render/Picture.h"
#include "engine/render/TextureAtlas.h"

#include <glm/vec2.hpp>
#include <memory>

// A picture to draw with, shared by whoever shows it. Its size is known from the start; the pixels may come later,
// and until then it draws nothing. Small pictures share pages of the texture atlas, which its users needn't know:
// texture coordinates always run from (0, 0) in the lower left to (1, 1) in the upper right of the picture.
class Texture {
public:
    enum class Wrap { Clamp, Repeat };

    // An empty texture, for Upload() to fill.
    explicit Texture(glm::ivec2 size, Wrap wrap = Wrap::Clamp);
    explicit Texture(const Picture& picture, Wrap wrap = Wrap::Clamp);

    // A texture that can be drawn into (View::target) and then drawn with.
    static std::shared_ptr<Texture> RenderTarget(glm::ivec2 size);

    glm::ivec2 size() const { return _size; }
    Wrap wrap() const { return _wrap; }
    bool ready() const { return _gpu != nullptr; }
    bool isOpaque() const { return _isOpaque; }  // nothing shows through it anywhere
    const std::vector<Texels::Part>& visible() const { return _visible; }  // see Texels

    // Replaces the pixels.
    void Upload(const Picture& picture) { Upload(Prepare(picture)); }

    // The two halves of that: the first may run on any thread, the second only on the main one.
    Texels Prepare(const Picture& picture) const;
    void Upload(const Texels& texels);

    // What the renderer binds, and the part of it that holds this picture.
    const std::shared_ptr<GpuTexture>& gpu() const { return _gpu; }
    const Rect& region() const { return _region; }

    // Whether it is small enough for the atlas.
    bool sharesPage() const;

private:
    const glm::ivec2 _size;
    const Wrap _wrap;
    std::unique_ptr<TextureAtlas::Place> _place;
    std::shared_ptr<GpuTexture> _gpu;
    Rect _region{0, 0, 1, 1};
    bool _isOpaque = false;
    std::vector<Texels::Part> _visible;
};
