#pragma once

#include "engine/render/Color.h"
#include "engine/render/Material.h"
#include "engine/render/Mesh.h"
#include "engine/render/Rect.h"
#include "engine/render/Sprite.h"
#include "engine/render/SpriteGeometry.h"
#include "engine/render/Texture.h"

#include <glm/mat4x4.hpp>
#include <glm/vec2.hpp>
#include <glm/vec3.hpp>
#include <memory>
#include <optional>

class TextLayout;

// From where and onto what a pass draws.
struct View {
    glm::mat4 projection{1};                  // from world to clip space
    glm::ivec2 size{0, 0};                    // of the picture drawn, in pixels
    std::shared_ptr<Texture> target;          // a Texture::RenderTarget; none: the window
    std::optional<Color> clear;               // fills the target first
    glm::vec3 lightDirection{-0.4f, -1, 0.6f};  // for lit materials: where the light goes
    float ambientLight = 0.6f;                // brightness of faces turned away from it

    // Flat: a rectangle of the world, seen along z.
    static glm::mat4 Orthographic(const Rect& visible, float near = -1000, float far = 1000);

    // Left-handed, y up, looking along z of `camera` (its place and turn in the world). `fieldOfView` is vertical,
    // in degrees.
    static glm::mat4 Perspective(const glm::mat4& camera, float fieldOfView, float aspect, float near, float far);
};

// Draws one frame, in the order of the calls. Begin() opens a pass, End() sends everything to the graphics card;
// several passes make a frame (the world, then the canvas). Calls only note down triangles, and neighbours with
// the same texture page and material become one draw call. `transform` takes the shape into the world.
class Renderer {
public:
    Renderer();
    ~Renderer();
    Renderer(const Renderer&) = delete;
    Renderer& operator=(const Renderer&) = delete;

    void Begin(const View& view);
    void End();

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

    // Forgets the depth of earlier meshes, so that later ones cover them.
    void ClearDepth();

    // Of the last frame, for tests and benchmarks: draw calls between the last two calls of ResetCounters().
    int drawCalls() const;
    void ResetCounters();

private:
    struct Batcher;
    std::unique_ptr<Batcher> _batcher;
};
