#pragma once

#include <memory>

#include "engine/render/Material.h"
#include "engine/render/Sprite.h"
#include "engine/ui/Graphic.h"

// A picture in its own size, with its pivot on its object. Made for the world; on a canvas, where a unit is a
// hundredth, its object is scaled up.
class SpriteRenderer : public Graphic {
public:
    static void Describe(ComponentType& type);

    enum class Posture {
        Upright,  // faces the viewer, however it is turned; an object turned about z leans to the side
        Turning,  // the same, but narrower the further its own object is turned about y, like a spinning coin
        Free,     // lies and turns as its object does: turned by 90 degrees about x it lies on the ground
    };

    std::shared_ptr<const Sprite> sprite;  // none: nothing shows
    std::shared_ptr<Material> material;
    Posture posture = Posture::Upright;
    bool mirrored = false;
    bool light = false;        // brightens what is behind it, like the shine of a lamp
    glm::vec2 area{0};         // filled with the repeated picture, in units; 0: its own size
    glm::vec2 offset{0};       // moves the picture inside its edges, in parts of its size; it repeats
    glm::vec2 scroll{0};       // the same, by so much a second

    void Paint(Renderer& renderer, const glm::mat4& matrix, const Rect& rect, const Color& tint) override;
    Stand StandInWorld(const glm::mat4& matrix) const override;

private:
    Rect Bounds() const;  // around the pivot, in units
};
