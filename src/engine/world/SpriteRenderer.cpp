#include "engine/world/SpriteRenderer.h"

#include "engine/core/Engine.h"
#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(SpriteRenderer);

void SpriteRenderer::Describe(ComponentType& type) {
    Graphic::Describe(type);
    type.Field("sprite", &SpriteRenderer::sprite);
    type.Field("posture", &SpriteRenderer::posture);
    type.Field("mirrored", &SpriteRenderer::mirrored);
    type.Field("light", &SpriteRenderer::light);
    type.Field("offset", &SpriteRenderer::offset);
    type.Field("scroll", &SpriteRenderer::scroll);
}

Graphic::Stand SpriteRenderer::StandInWorld(const glm::mat4& matrix) const {
    const Rect bounds = sprite ? sprite->worldBounds() : Rect();
    switch (posture) {
        case Posture::Upright: return Around(Upright(matrix), bounds);
        case Posture::Turning: return Around(Upright(matrix, object().transform().localEuler().y), bounds);
        case Posture::Free: break;
    }
    return Around(matrix, bounds);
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
    const Material* look = light ? LightMaterial() : material.get();
    const glm::vec2 moved = glm::fract(offset + scroll * static_cast<float>(Engine::Get().clock.time));
    if (moved == glm::vec2(0) || !sprite->texture()) return renderer.Draw(*sprite, matrix, tint, look);

    // Up to four parts: what is pushed out at one edge comes back at the other.
    const Rect bounds = sprite->worldBounds(), uv = sprite->uv();
    const auto part = [](const Rect& whole, glm::vec2 from, glm::vec2 to) {
        return Rect::FromCorners(whole.min() + whole.size() * from, whole.min() + whole.size() * to);
    };
    for (const glm::vec2 side : {glm::vec2(0, 0), glm::vec2(1, 0), glm::vec2(0, 1), glm::vec2(1, 1)}) {
        const glm::vec2 from = glm::mix(moved, glm::vec2(0), side), to = glm::mix(glm::vec2(1), moved, side);
        const glm::vec2 shift = glm::mix(-moved, 1.0f - moved, side);
        const Rect shown = part(bounds, from + shift, to + shift);
        if (!shown.empty()) renderer.Draw(*sprite->texture(), part(uv, from, to), shown, matrix, tint, look);
    }
}
