/*
 * Draws a sprite into its widget, or plain colour without one. Paint first fits the rectangle,
 * then takes one of three ways: a borderless stretched sprite is drawn directly, a scrolling tiled
 * one gets new geometry at each call, and the others share the geometry kept in _shape until
 * something it depends on changes. Hits uses the same fitted rectangle, so touches match what is
 * seen.
 */
#include "engine/ui/Image.h"

#include "engine/render/Renderer.h"
#include <cmath>
#include <glm/gtc/matrix_transform.hpp>

#include "engine/core/Engine.h"
#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(Image);

void Image::Describe(ComponentType& type) {
    Graphic::Describe(type);
    type.Field("sprite", &Image::sprite);
    type.Field("mode", &Image::mode);
    type.Field("fill", &Image::fill);
    type.Field("fillAmount", &Image::fillAmount);
    type.Field("keepAspect", &Image::keepAspect);
    type.Field("tileScale", &Image::tileScale);
    type.Field("scroll", &Image::scroll);
    type.Field("hitAlpha", &Image::hitAlpha);
}

void Image::SetNativeSize() {
    if (sprite) object().transform().SetSize(sprite->worldSize() * 100.0f);
}

Rect Image::Fitted(const Rect& rect) const {
    if (!keepAspect || !sprite || rect.empty()) return rect;
    // The smaller ratio lets both sides fit: a 50 by 50 sprite in 200 by 100 gets min(4, 2) = 2
    // and becomes 100 by 100, centred.
    const float scale = std::min(rect.width / sprite->size().x, rect.height / sprite->size().y);
    const glm::vec2 size = sprite->size() * scale;
    return Rect::FromCorners(rect.center() - size / 2.0f, rect.center() + size / 2.0f);
}

void Image::Paint(Renderer& renderer, const glm::mat4& matrix, const Rect& whole, const Color& tint) {
    if (!sprite) return renderer.Draw(*Sprite::White(), whole, matrix, tint, material.get());
    const Rect rect = Fitted(whole);
    if (mode == Mode::Stretched && sprite->border().empty()) {
        return renderer.Draw(*sprite, rect, matrix, tint, material.get());
    }
    if (mode == Mode::Tiled && scroll != glm::vec2(0)) {
        // Moves by a tile at most, under a clip, so that the shape itself stays the same.
        const float scale = tileScale * 100 / sprite->pixelsPerUnit();
        const glm::vec2 tile = sprite->size() * scale;
        // glm::mod stays between 0 and the tile for negative speeds too. With a tile of 64 and a
        // speed of 10, after 7 seconds it is 70 - 64 = 6.
        const glm::vec2 moved = glm::mod(scroll * static_cast<float>(Engine::Get().clock.realTime), tile);
        // One more tile at the left and below fills the gap that the move to the right and up
        // would open.
        const auto tiles = SpriteGeometry::Tiled(*sprite, Rect::FromCorners(rect.min() - tile, rect.max()), scale);
        renderer.PushClip(rect, matrix);
        renderer.Draw(*sprite, tiles, glm::translate(matrix, glm::vec3(moved, 0)), tint, material.get());
        return renderer.PopClip();
    }
    if (!_shape.Is(*this, rect)) {
        const float unitsPerPixel = 100 / sprite->pixelsPerUnit();
        // Keeps all that Is compares along with the geometry. keepAspect needs no place here,
        // since it already shows in the fitted rectangle.
        _shape = {sprite, rect, mode, fill, fillAmount, tileScale, {}};
        switch (mode) {
            case Mode::Stretched: _shape.geometry = SpriteGeometry::Sliced(*sprite, rect, unitsPerPixel); break;
            case Mode::Tiled: _shape.geometry = SpriteGeometry::Tiled(*sprite, rect, unitsPerPixel * tileScale); break;
            case Mode::Filled: _shape.geometry = SpriteGeometry::Filled(*sprite, rect, fill, fillAmount); break;
        }
    }
    renderer.Draw(*sprite, _shape.geometry, matrix, tint, material.get());
}

bool Image::Shape::Is(const Image& image, const Rect& place) const {
    // Neither owner coming before the other means the same sprite, even if the old one is gone.
    // The empty pointer at the start matches no sprite, so the first call builds.
    return !sprite.owner_before(image.sprite) && !image.sprite.owner_before(sprite) && rect == place &&
           mode == image.mode && fill == image.fill && fillAmount == image.fillAmount && tileScale == image.tileScale;
}

bool Image::Hits(glm::vec2 point) const {
    // Without a threshold the whole widget is hit, including margins left by keepAspect.
    if (hitAlpha <= 0 || !sprite) return true;
    const Rect rect = Fitted(object().transform().rect());
    if (!rect.Contains(point)) return false;
    return sprite->AlphaAt((point - rect.min()) / rect.size()) >= hitAlpha;
}
