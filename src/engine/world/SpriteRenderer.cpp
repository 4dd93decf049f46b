/*
 * Draws a sprite in the world, once or repeated over an area and scrolled with time. Bounds gives
 * the rectangle around the pivot, which both StandInWorld and Paint use, so what is reported and
 * what is drawn agree. The posture only shapes the matrix in StandInWorld.
 */
#include "engine/world/SpriteRenderer.h"

#include "engine/render/Renderer.h"
#include <cmath>

#include "engine/core/Engine.h"
#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(SpriteRenderer);

void SpriteRenderer::Describe(ComponentType& type) {
    Graphic::Describe(type);
    type.Field("sprite", &SpriteRenderer::sprite);
    type.Field("posture", &SpriteRenderer::posture);
    type.Field("mirrored", &SpriteRenderer::mirrored);
    type.Field("light", &SpriteRenderer::light);
    type.Field("area", &SpriteRenderer::area);
    type.Field("offset", &SpriteRenderer::offset);
    type.Field("scroll", &SpriteRenderer::scroll);
}

Rect SpriteRenderer::Bounds() const {
    if (!sprite) return {};
    const glm::vec2 own = sprite->worldSize();
    // Each axis falls back to the sprite's own size by itself, so an area of (5, 0) repeats only
    // across.
    const glm::vec2 size{area.x > 0 ? area.x : own.x, area.y > 0 ? area.y : own.y};
    // The pivot comes to the object's origin: a size of 2 by 1 with pivot (.5, 0) spans from (-1,
    // 0) to (1, 1).
    return Rect::FromCorners(-size * sprite->pivot(), size * (1.0f - sprite->pivot()));
}

Graphic::Stand SpriteRenderer::StandInWorld(const glm::mat4& matrix) const {
    if (posture == Posture::Free) return Around(matrix, Bounds());
    glm::mat4 upright = Upright(matrix);
    // At 60 degrees half the width is left; beyond 90 the cosine is negative and shows the picture
    // mirrored.
    if (posture == Posture::Turning) {
        // What the object turns itself was taken out with all other turns; only its width comes back.
        upright[0] *= std::cos(glm::radians(object().transform().localEuler().y));
    }
    return Around(upright, Bounds());
}

static const Material* LightMaterial() {
    static const Material material = [] {
        Material light;
        light.light = true;
        return light;
    }();
    return &material;
}

void SpriteRenderer::Paint(Renderer& renderer, const glm::mat4& place, const Rect&, const Color& tint) {
    if (!sprite) return;
    glm::mat4 matrix = place;
    if (mirrored) matrix[0] *= -1;
    // `light` takes precedence over a material of its own.
    const Material* look = light ? LightMaterial() : material.get();
    // Only the fraction of a tile matters, and it is never negative: -.25 becomes .75.
    const glm::vec2 moved = glm::fract(offset + scroll * static_cast<float>(Engine::Get().clock.time));
    if ((moved == glm::vec2(0) && area == glm::vec2(0)) || !sprite->texture()) {
        return renderer.Draw(*sprite, Bounds(), matrix, tint, look);
    }
    const Rect whole = Bounds();
    const glm::vec2 tile = sprite->worldSize();
    // Starting up to one tile before the edge leaves no gap there. With a width of one tile and a
    // shift of .25, tiles begin at -.25 and .75 and are cut to 0 to .75 and .75 to 1.
    for (float y = whole.y - moved.y * tile.y; y < whole.max().y; y += tile.y) {
        for (float x = whole.x - moved.x * tile.x; x < whole.max().x; x += tile.x) {
            const glm::vec2 corner(x, y);
            const glm::vec2 low = glm::max(corner, whole.min()), high = glm::min(corner + tile, whole.max());
            if (low.x >= high.x || low.y >= high.y) continue;
            // The picture is cut like the tile: in that example the first piece shows .25 to 1 of
            // it, the second 0 to .25.
            const glm::vec2 uvLow = (low - corner) / tile, uvHigh = (high - corner) / tile;
            const Rect uv = Rect::FromCorners(sprite->uv().min() + sprite->uv().size() * uvLow,
                                              sprite->uv().min() + sprite->uv().size() * uvHigh);
            renderer.Draw(*sprite->texture(), uv, Rect::FromCorners(low, high), matrix, tint, look);
        }
    }
}
