/*
 * Turns sprites, textures, meshes and text into triangles for the Batcher. Begin() stores the view
 * and resets the clips; a Draw() then has SurfaceFor() work out texture, region and state, lets
 * rectangles hide what lies behind them, and adds vertices already in world space. Show() sends
 * the frame after its last pass. The batcher is made by the first Begin() that finds a GlContext,
 * and _drawing is set only after that, which is why code that has checked _drawing uses _batcher
 * without a test.
 */
#include "engine/render/Renderer.h"

#include "engine/render/GlContext.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <glm/geometric.hpp>
#include <glm/matrix.hpp>
#include <stdexcept>

// How far an outline of width 1 reaches, as a part of the sprite's size.
static constexpr float kOutlineReach = 0.4f;

// A rectangle given inside another one that counts as 0 to 1.
static Rect Inside(const Rect& whole, const Rect& part) {
    // With x 0.5 and width 0.2 for the whole, a part at 0.5 of width 2 gives x 0.6 and width 0.4.
    // Parts may reach beyond 0 to 1, as outlines and repeated textures do.
    return {whole.x + part.x * whole.width, whole.y + part.y * whole.height, part.width * whole.width,
            part.height * whole.height};
}

// Runs a complete frame of one pixel, with a texture small enough for a page and one that isn't.
// It has to come between passes, as Begin() throws inside an open one.
void Renderer::Prepare() {
    TextureAtlas::Prepare();
    static constexpr int kLarge = 256;  // too large for a page, so that it needs a program of its own
    const Texture small(Picture::Filled({1, 1}, 0, 0, 0)), large(Picture::Filled({kLarge, kLarge}, 0, 0, 0));
    Begin({.size = {1, 1}});
    for (const Texture* texture : {&small, &large}) Draw(*texture, {0, 0, 1, 1}, {0, 0, 1, 1}, glm::mat4(1));
    End();
    Show();
}

void Renderer::Begin(const View& view) {
    if (_drawing) throw std::logic_error("Renderer: the pass before has no End()");
    // Leaves _drawing false, which turns the draw and clip calls that follow into no-ops.
    if (!GlContext::current) return;
    _drawing = true;
    _view = view;
    // The lowest entry clips nothing. It stays for the whole pass, so _clips.back() can be read at
    // any time while drawing.
    _clips.assign(1, {});
    if (!_batcher) _batcher = std::make_unique<Batcher>();
    _batcher->BeginPass(view);
    // Clearing a target says nothing about the window, so only a pass into the window covers it.
    if (view.clear && !view.target) _isCovered = true;
}

void Renderer::GoBeneath() {
    if (_batcher) _batcher->GoBeneath();
}

bool Renderer::Show() {
    if (!_batcher) return false;
    _view.target = nullptr;
    // Coverage counts for one frame; the next one has to earn it again.
    _isCovered = false;
    const bool isNew = _batcher->Send();
    _textPainter.Trim();
    return isNew;
}

void Renderer::Forget() {
    if (_batcher) _batcher->Forget();
}

// Settles what a shape is drawn with. A texture in the material wins over the one passed in. If
// the texture isn't ready, surface.texture stays empty and the callers leave without drawing.
Renderer::Surface Renderer::SurfaceFor(const Texture* texture, const Rect& uv, const Color& tint,
                                       const Material* material) const {
    Surface surface;
    surface.tint = tint;
    if (material && material->texture) texture = material->texture.get();
    if (!texture) {
        surface.texture = _batcher->PageForFlat();
        surface.isSolid = true;
        // A region without size sends every texture coordinate to the same spot, so only the tint
        // varies the colour.
        surface.region = {TextureAtlas::kWhite.x, TextureAtlas::kWhite.y, 0, 0};
    } else if (texture->ready()) {
        surface.texture = texture->gpu();
        surface.isSolid = texture->isOpaque();
        surface.visible = texture->visible();
        surface.region = texture->region();
    }
    if (!material) return surface;

    surface.state.kind = material->kind;
    surface.light = material->light;
    if (material->textureOffset != glm::vec2(0) || material->textureScale != glm::vec2(1)) {
        // Offset 0.5 and scale 2 make coordinates 0 to 1 run from 0.5 to 2.5 of the texture.
        surface.region = Inside(surface.region, {material->textureOffset.x, material->textureOffset.y,
                                                 material->textureScale.x, material->textureScale.y});
        // The visible parts are given in the texture's unmoved coordinates and would cut in the
        // wrong places now.
        surface.visible = {};
    }
    switch (material->kind) {
        case Material::Kind::Shiny:
            // The sprite's own place on the bound texture, taken after offset and scale have been
            // worked into the region.
            surface.state.region = Inside(surface.region, uv);
            surface.state.hsvShift = material->hsvShift;
            surface.state.shineLocation = material->shineLocation;
            break;
        case Material::Kind::Pulsing:
            surface.state.region = Inside(surface.region, uv);
            surface.state.color = material->color;
            surface.state.glow = material->glow;
            surface.state.outlineWidth = material->outlineWidth * kOutlineReach;
            // The outline shows where the sprite itself is see-through, so nothing may be cut
            // away.
            surface.visible = {};
            // Returns early because this kind carries its colour in the state; the tint must not
            // be multiplied by it as well.
            return surface;
        case Material::Kind::Default:
        case Material::Kind::Greyscale: break;
    }
    surface.tint = tint * material->color;
    return surface;
}

// Tells whether the rectangle covers every pixel of the window. It may say no when in doubt, which
// costs only time, but a wrong yes would lose parts of the picture.
bool Renderer::FillsWindow(const Rect& rect, const glm::mat4& transform) const {
    const auto& scissor = _clips.back().scissor;
    if (_view.target || _clips.back().mask || (scissor && *scissor != glm::ivec4(0, 0, _view.size))) return false;
    const glm::mat4 toClip = _view.projection * transform;
    const glm::vec4 origin = toClip * glm::vec4(rect.min(), 0, 1);
    // The two edges as vectors in clip space; with the origin they describe the rectangle even
    // when it is turned or skewed.
    const glm::vec4 right = toClip[0] * rect.width, up = toClip[1] * rect.height;
    const glm::mat2 edges{glm::vec2(right), glm::vec2(up)};
    const bool isFlat = origin.w == 1 && right.w == 0 && up.w == 0;
    // Anything clearly smaller than the window is out at once, which also keeps a determinant of 0
    // from the inverse.
    if (!isFlat || std::abs(glm::determinant(edges)) < 3) return false;  // the window's area is 4
    // All corners of the window lie in the rectangle, whose edges may run anywhere in the outermost pixels.
    const glm::mat2 toRect = glm::inverse(edges);
    // Half a pixel inwards: at a width of 100 the corner lies at 0.99 instead of 1.
    const glm::vec2 corner = 1.0f - .5f / glm::vec2(_view.size);
    for (const glm::vec2 side : {glm::vec2(1, 1), glm::vec2(1, -1), glm::vec2(-1, -1), glm::vec2(-1, 1)}) {
        // The window's corner in units of the rectangle's edges, 0 to 1 inside. As both shapes are
        // convex, four corners inside mean that the whole window is.
        const glm::vec2 place = toRect * (corner * side - glm::vec2(origin));
        if (place != glm::clamp(place, 0.0f, 1.0f)) return false;
    }
    return true;
}

// Has to run before the surface's own triangles are added, since it may clear the pass.
void Renderer::HideBehind(Surface& surface, const Rect& rect, const glm::mat4& transform) {
    if (!surface.isOpaque()) return;
    surface.state.hidesAll = !surface.texture->isPage();  // there it would part neighbours
    if (!FillsWindow(rect, transform)) return;
    _batcher->ClearPass();
    _isCovered = true;
}

void Renderer::DrawQuad(const Texture* texture, const Rect& uv, const Rect& rect, const glm::mat4& transform,
                        const Color& tint, const Material* material) {
    if (!_drawing) return;
    Surface surface = SurfaceFor(texture, uv, tint, material);
    if (!surface.texture) return;
    HideBehind(surface, rect, transform);
    if (surface.state.outlineWidth == 0) return AddRect(surface, rect, uv, transform);
    // The outline reaches beyond the sprite's edges.
    const float reach = surface.state.outlineWidth;
    // Widens rectangle and texture part in the same proportion, so the sprite keeps its place and
    // scale. A reach of 0.2 turns 0 to 100 into -20 to 120, and coordinates 0 to 1 into -0.2 to
    // 1.2.
    const Rect wider{-reach, -reach, 1 + 2 * reach, 1 + 2 * reach};
    AddRect(surface, Inside(rect, wider), Inside(uv, wider), transform);
}

// Adds one quad for the whole rectangle, or one for each visible part that lies within `uv`.
void Renderer::AddRect(const Surface& surface, const Rect& rect, const Rect& uv, const glm::mat4& transform) {
    const auto add = [&](glm::vec2 low, glm::vec2 high, glm::vec2 uvLow, glm::vec2 uvHigh) {
        const Rect& region = surface.region;
        _batcher->AddQuad(surface.texture, surface.state, transform, low, high, region.min() + region.size() * uvLow,
                          region.min() + region.size() * uvHigh, surface.Pack(surface.tint));
    };
    const bool isUpright = transform[0].y == 0;  // else one might see where the parts meet
    if (surface.visible.empty() || !isUpright) return add(rect.min(), rect.max(), uv.min(), uv.max());
    // Units of the rectangle for each unit of texture. With a width of 200 over coordinates 0 to
    // 0.5 it is 400, so a part from 0.25 to 1 is cut to 0.25 to 0.5 and lands at 100 to 200.
    const glm::vec2 scale = rect.size() / uv.size();
    for (const Texels::Part& part : surface.visible) {
        const glm::vec2 low = glm::max(part.low, uv.min()), high = glm::min(part.high, uv.max());
        // This part lies outside the piece of texture that is drawn.
        if (low.x >= high.x || low.y >= high.y) continue;
        add(rect.min() + (low - uv.min()) * scale, rect.min() + (high - uv.min()) * scale, low, high);
    }
}

void Renderer::Draw(const Sprite& sprite, const Rect& rect, const glm::mat4& transform, const Color& tint,
                    const Material* material) {
    DrawQuad(sprite.texture().get(), sprite.uv(), rect, transform, tint, material);
}

void Renderer::Draw(const Texture& texture, const Rect& uv, const Rect& rect, const glm::mat4& transform,
                    const Color& tint, const Material* material) {
    DrawQuad(&texture, uv, rect, transform, tint, material);
}

void Renderer::Draw(const Rect& rect, const Color& color, const glm::mat4& transform) {
    DrawQuad(nullptr, {0, 0, 1, 1}, rect, transform, color, nullptr);
}

void Renderer::Draw(const Sprite& sprite, const SpriteGeometry& geometry, const glm::mat4& transform,
                    const Color& tint, const Material* material) {
    if (!_drawing || geometry.vertices.empty()) return;
    Surface surface = SurfaceFor(sprite.texture().get(), sprite.uv(), tint, material);
    if (!surface.texture) return;
    HideBehind(surface, geometry.whole, transform);
    // Cutting needs rectangles: if `whole` isn't empty, the vertices must come in fours, with
    // opposite corners first and third. The indices aren't used then.
    if (!surface.visible.empty() && !geometry.whole.empty()) {
        for (std::size_t i = 0; i < geometry.vertices.size(); i += 4) {
            const auto &low = geometry.vertices[i], &high = geometry.vertices[i + 2];
            AddRect(surface, Rect::FromCorners(low.position, high.position), Rect::FromCorners(low.uv, high.uv),
                    transform);
        }
        return;
    }
    const Batcher::Room room = _batcher->Add(surface.texture, surface.state, int(geometry.vertices.size()),
                                             int(geometry.indices.size()));
    // The positions are flat, so two axes and the origin replace a full matrix product. This takes
    // a transform without perspective.
    const glm::vec3 right(transform[0]), up(transform[1]), origin(transform[3]);
    const std::uint32_t packed = surface.Pack(surface.tint);
    Batcher::Vertex* out = room.vertices;
    for (const SpriteGeometry::Vertex& vertex : geometry.vertices) {
        *out++ = {origin + right * vertex.position.x + up * vertex.position.y,
                  surface.region.min() + surface.region.size() * vertex.uv, packed};
    }
    for (std::size_t i = 0; i < geometry.indices.size(); ++i) {
        // Indices count from the start of the batch, not of this shape: with room.first at 40,
        // index 2 becomes 42.
        room.indices[i] = std::uint16_t(room.first + geometry.indices[i]);
    }
}

// Unlike the rectangles, a mesh never hides what is behind it, as its outline can have any shape.
void Renderer::Draw(const Mesh& mesh, const Texture* texture, const glm::mat4& transform, const Color& tint,
                    const Material* material) {
    if (!_drawing || mesh.vertices.empty()) return;
    const Surface surface = SurfaceFor(texture, {0, 0, 1, 1}, tint, material);
    if (!surface.texture) return;
    const Batcher::Room room =
        _batcher->Add(surface.texture, surface.state, int(mesh.vertices.size()), int(mesh.indices.size()));
    const bool lit = material && material->lit;
    const glm::vec3 toLight = -glm::normalize(_view.lightDirection);
    // The inverse transpose keeps normals at right angles to their surface when the transform
    // scales unevenly.
    const glm::mat3 turn = lit ? glm::transpose(glm::inverse(glm::mat3(transform))) : glm::mat3(1);
    Batcher::Vertex* out = room.vertices;
    for (const Mesh::Vertex& vertex : mesh.vertices) {
        Color color = vertex.color * surface.tint;
        // A zero normal can't be normalised; such corners keep their unlit colour.
        if (lit && vertex.normal != glm::vec3(0)) {
            const float facing = std::max(0.0f, glm::dot(glm::normalize(turn * vertex.normal), toLight));
            // Ambient light is the floor and the rest depends on the angle: ambient 0.3 and facing
            // 0.5 give 0.65. Opacity stays as it is.
            const float light = _view.ambientLight + (1 - _view.ambientLight) * facing;
            color = color * Color{light, light, light, 1};
        }
        *out++ = {glm::vec3(transform * glm::vec4(vertex.position, 1)),
                  surface.region.min() + surface.region.size() * vertex.uv, surface.Pack(color)};
    }
    for (std::size_t i = 0; i < mesh.indices.size(); ++i) {
        room.indices[i] = std::uint16_t(room.first + mesh.indices[i]);
    }
    // Comes last, because sorting reads the positions and indices just written.
    if (material && material->solid) SortByDepth(room, mesh.indices.size() / 3);
}

// Puts far triangles before near ones. This spares a depth buffer, which costs every sprite time.
void Renderer::SortByDepth(const Batcher::Room& room, std::size_t triangleCount) const {
    struct Triangle {
        float depth;
        std::array<std::uint16_t, 3> corners;
    };
    std::vector<Triangle> triangles(triangleCount);
    for (std::size_t i = 0; i < triangleCount; ++i) {
        Triangle& triangle = triangles[i];
        glm::vec3 sum(0);
        for (int corner = 0; corner < 3; ++corner) {
            triangle.corners[corner] = room.indices[i * 3 + corner];
            // The indices already count from the batch's start, while room.vertices begins with
            // this mesh, hence the subtraction.
            sum += room.vertices[triangle.corners[corner] - room.first].position;
        }
        // A triangle's depth is that of its centre after projection; the larger value is drawn
        // first.
        const glm::vec4 clip = _view.projection * glm::vec4(sum / 3.0f, 1);
        triangle.depth = clip.z / clip.w;
    }
    // Stable, so that triangles of equal depth keep the mesh's order and don't flicker between
    // frames.
    std::ranges::stable_sort(triangles, std::ranges::greater(), &Triangle::depth);
    std::uint16_t* out = room.indices;
    // Only the indices are rewritten; the vertices stay where they are.
    for (const Triangle& triangle : triangles) out = std::ranges::copy(triangle.corners, out).out;
}

void Renderer::Draw(TextLayout& text, const glm::mat4& transform, const Color& tint) {
    if (_drawing) _textPainter.Draw(text, transform, _view.projection, _view.size, tint, *_batcher);
}

// Gives the upright bounds as x, y, width and height in pixels, counted from the lower left. On a
// view 800 wide, clip coordinate 0.5 becomes pixel 600.
glm::ivec4 Renderer::PixelsOf(const Rect& rect, const glm::mat4& transform) const {
    // Starts inside out, so that the first corner sets both bounds.
    glm::vec2 low(1e6f), high(-1e6f);
    const glm::vec2 a = rect.min(), b = rect.max();
    for (const glm::vec2 corner : {a, b, glm::vec2(a.x, b.y), glm::vec2(b.x, a.y)}) {
        const glm::vec4 clip = _view.projection * (transform * glm::vec4(corner, 0, 1));
        const glm::vec2 pixel = (glm::vec2(clip) / clip.w * 0.5f + 0.5f) * glm::vec2(_view.size);
        low = glm::min(low, pixel);
        high = glm::max(high, pixel);
    }
    const glm::ivec2 start(glm::round(low)), end(glm::round(high));
    return {start, glm::max(end - start, glm::ivec2(0))};
}

void Renderer::PushClip(const Rect& rect, const glm::mat4& transform) {
    if (!_drawing) return;
    // Starting from a copy of the innermost clip hands an outer mask on to this one.
    Clip clip = _clips.back();
    glm::ivec4 pixels = PixelsOf(rect, transform);
    if (clip.scissor) {
        const glm::ivec4& outer = *clip.scissor;
        // Keeps what both rectangles share: 100 to 300 and 250 to 350 leave x 250 and width 50. If
        // they don't meet, the size becomes 0 rather than negative, and nothing shows.
        const glm::ivec2 low = glm::max(glm::ivec2(pixels), glm::ivec2(outer));
        const glm::ivec2 high = glm::min(glm::ivec2(pixels) + glm::ivec2(pixels.z, pixels.w),
                                         glm::ivec2(outer) + glm::ivec2(outer.z, outer.w));
        pixels = {low, glm::max(high - low, glm::ivec2(0))};
    }
    clip.scissor = pixels;
    _clips.push_back(clip);
    _batcher->SetClip(clip.scissor, clip.mask);
}

void Renderer::PushClip(const Sprite& mask, const Rect& rect, const glm::mat4& transform) {
    if (!_drawing) return;
    // Pushes the one entry that PopClip() will remove. Should the mask not be loaded yet, the
    // rectangle alone clips.
    PushClip(rect, transform);
    const Surface surface = SurfaceFor(mask.texture().get(), mask.uv(), {}, nullptr);
    if (!surface.texture || rect.empty()) return;
    // Builds the matrix from the unit square to the rectangle in the world; its inverse finds the
    // place on the mask, 0 to 1, for a point in the world. The empty rectangles left out above
    // would have no inverse.
    glm::mat4 fromUnit = transform;
    fromUnit[3] = transform * glm::vec4(rect.min(), 0, 1);
    fromUnit[0] *= rect.width;
    fromUnit[1] *= rect.height;
    Clip& clip = _clips.back();
    clip.mask = Batcher::Mask{surface.texture, Inside(surface.region, mask.uv()), glm::inverse(fromUnit)};
    _batcher->SetClip(clip.scissor, clip.mask);
}

void Renderer::PopClip() {
    if (!_drawing) return;
    // The lowest entry belongs to Begin() and must not be popped.
    if (_clips.size() < 2) throw std::logic_error("Renderer: PopClip() without PushClip()");
    _clips.pop_back();
    // The batcher knows only the current clip, so the outer one has to be set again.
    _batcher->SetClip(_clips.back().scissor, _clips.back().mask);
}
