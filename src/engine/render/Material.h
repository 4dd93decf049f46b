#pragma once

#include "engine/core/Color.h"
#include "engine/render/Texture.h"

#include <glm/vec2.hpp>
#include <memory>

// How a surface takes its colour. Shared by all that show it, so that changing a value changes them all;
// whoever wants a look of its own copies the material. No material means plain, tinted drawing.
class Material {
public:
    enum class Kind {
        Default,  // texture times tint
        Greyscale,
        Shiny,    // hsvShift: hue turned by degrees; shineLocation: place of a moving gleam, 0 to 1
        Pulsing,  // color: tint; glow: extra light; outlineWidth: outline in the glowing colour
    };

    explicit Material(Kind kind = Kind::Default) : kind(kind) {}

    Kind kind;
    Color color;
    std::shared_ptr<Texture> texture;  // drawn in place of the sprite's or mesh's own, if set
    glm::vec2 textureOffset{0, 0};     // moves the texture; it should repeat
    glm::vec2 textureScale{1, 1};
    bool light = false;                // brightens what is behind it instead of covering it
    bool solid = false;                // for meshes: nearer parts hide those behind
    bool lit = false;                  // for meshes: shaded by the view's light

    float hsvShift = 0;
    float shineLocation = 0;
    float glow = 0;
    float outlineWidth = 0;
};
