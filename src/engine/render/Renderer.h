#pragma once

#include "engine/core/Color.h"
#include "engine/core/Rect.h"
#include "engine/render/Batcher.h"
#include "engine/render/Material.h"
#include "engine/render/Mesh.h"
#include "engine/render/Sprite.h"
#include "engine/render/SpriteGeometry.h"
#include "engine/render/TextPainter.h"
#include "engine/render/Texture.h"
#include "engine/render/View.h"

#include <glm/mat4x4.hpp>
#include <memory>
#include <optional>
#include <span>
#include <vector>

// Draws one frame, in the order of the calls. Begin() opens a pass, and several passes make a frame (the world, then the
// canvas). Calls only note down triangles, and neighbours with the same texture page and material become one draw call;
// Show() sends everything to the graphics card. `transform` takes the shape into the world.
// Without a window all calls do nothing.
class Renderer {
public:
    // Does ahead what the first pictures would make their frame wait for: the graphics card's programs and memory.
    void Prepare();

    void Begin(const View& view);
    void End() { _drawing = false; }

    // The next passes lie below all that there are. Once those cover the whole window, nothing below needs to be drawn.
    void GoBeneath();
    bool isCovered() const { return _isCovered; }

    // Ends the frame. False if it looks like the one before, whose picture stays.
    bool Show();
    // That picture got lost.
    void Forget();

    // The sprite stretched over `rect`.
    void Draw(const Sprite& sprite, const Rect& rect, const glm::mat4& transform, const Color& tint = {},
              const Material* material = nullptr);

    // The sprite at its own size in world units, its pivot on the origin.
    void Draw(const Sprite& sprite, const glm::mat4& transform, const Color& tint = {},
              const Material* material = nullptr) {
        Draw(sprite, sprite.worldBounds(), transform, tint, material);
    }

    // A part of a texture, in its coordinates; beyond 0 to 1 it repeats if made so.
    void Draw(const Texture& texture, const Rect& uv, const Rect& rect, const glm::mat4& transform,
              const Color& tint = {}, const Material* material = nullptr);

    // Sliced, tiled or filled.
    void Draw(const Sprite& sprite, const SpriteGeometry& geometry, const glm::mat4& transform, const Color& tint = {},
              const Material* material = nullptr);

    void Draw(const Rect& rect, const Color& color, const glm::mat4& transform);

    // Without a texture (none here nor in the material) the corners' colours show.
    void Draw(const Mesh& mesh, const Texture* texture, const glm::mat4& transform, const Color& tint = {},
              const Material* material = nullptr);

    // Glyphs are rasterised at the size they take on the screen.
    void Draw(TextLayout& text, const glm::mat4& transform, const Color& tint = {});

    // Until the matching PopClip() only what lies inside shows; clips narrow each other. A turned rectangle clips by
    // its upright bounds.
    void PushClip(const Rect& rect, const glm::mat4& transform);

    // The same, by the opacity of a sprite stretched over the rectangle. The innermost sprite counts.
    void PushClip(const Sprite& mask, const Rect& rect, const glm::mat4& transform);
    void PopClip();

    // Draw calls since the program started, for tests and benchmarks.
    int drawCalls() const { return _batcher ? _batcher->drawCalls : 0; }

private:
    struct Clip {
        std::optional<glm::ivec4> scissor;
        std::optional<Batcher::Mask> mask;
    };

    // What to bind for a surface, and where on it its texture coordinates lie.
    struct Surface {
        std::shared_ptr<GpuTexture> texture;  // none: not loaded yet, nothing to draw
        Rect region;
        Batcher::State state;
        Color tint;
        bool light = false;
        bool isSolid = false;  // nothing shows through the texture
        std::span<const Texels::Part> visible;  // of the texture; none: all of it

        // A light has a colour without opacity: blending then only adds.
        std::uint32_t Pack(const Color& color) const { return light ? color.Packed() & kNoOpacity : color.Packed(); }
        static constexpr std::uint32_t kNoOpacity = 0x00FFFFFF;

        bool isOpaque() const {
            return isSolid && state.kind == Material::Kind::Default && Pack(tint) >> 24 == 255;
        }
    };
    Surface SurfaceFor(const Texture* texture, const Rect& uv, const Color& tint, const Material* material) const;
    // A rectangle with a part of the texture, without what is see-through there anyway.
    void AddRect(const Surface& surface, const Rect& rect, const Rect& uv, const glm::mat4& transform);
    void DrawQuad(const Texture* texture, const Rect& uv, const Rect& rect, const glm::mat4& transform,
                  const Color& tint, const Material* material);
    // What lies behind an opaque surface doesn't show there.
    void HideBehind(Surface& surface, const Rect& rect, const glm::mat4& transform);
    bool FillsWindow(const Rect& rect, const glm::mat4& transform) const;
    void SortByDepth(const Batcher::Room& room, std::size_t triangleCount) const;
    glm::ivec4 PixelsOf(const Rect& rect, const glm::mat4& transform) const;

    View _view;
    bool _drawing = false, _isCovered = false;
    std::vector<Clip> _clips;
    std::unique_ptr<Batcher> _batcher;
    TextPainter _textPainter;
};
