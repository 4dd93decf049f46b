#pragma once

#include <memory>
#include <optional>

#include "engine/render/Material.h"
#include "engine/render/Sprite.h"
#include "engine/render/SpriteGeometry.h"
#include "engine/ui/Graphic.h"

// A picture that fills its widget. Sprites with a border keep their corners.
class Image : public Graphic {
public:
    static void Describe(ComponentType& type);

    enum class Mode { Stretched, Tiled, Filled };
    using Fill = SpriteGeometry::Fill;

    std::shared_ptr<const Sprite> sprite;  // none: plain colour
    std::shared_ptr<Material> material;
    Mode mode = Mode::Stretched;
    Fill fill = Fill::LeftToRight;
    float fillAmount = 1;
    bool keepAspect = false;
    float tileScale = 1;
    glm::vec2 scroll{0};           // units a second by which a tiled picture moves
    float hitAlpha = 0;            // touches pass where the picture is less opaque than this

    void SetSprite(std::shared_ptr<const Sprite> newSprite) { sprite = std::move(newSprite); }
    // Gives the widget the picture's own size.
    void SetNativeSize();

    void Paint(Renderer& renderer, const glm::mat4& matrix, const Rect& rect, const Color& tint) override;
    bool Hits(glm::vec2 point) const override;

private:
    Rect Fitted(const Rect& rect) const;

    // The last shape, for as long as nothing changes.
    struct Shape {
        std::weak_ptr<const Sprite> sprite;  // weak: another one could come to lie at the same address
        Rect rect;
        Mode mode{};
        Fill fill{};
        float fillAmount = 0, tileScale = 0;
        SpriteGeometry geometry;

        bool Is(const Image& image, const Rect& place) const;
    } _shape;
};
